import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonList } from '@/ui/lists/CommonList';
import { addPurchaseSalesVoucherActions } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import { hasOwnTerms } from '@/vouchers/model/drafts/voucherHelpers';
import { constructSalesDiscountPayload } from '@/vouchers/model/payloads/constructSalesDiscountPayload';
import { partyActions } from '@/parties/partyActions';
import type { NamedDiscount, PartySalesDiscount } from '@/parties/types';
import { DiscountEditRow } from '../components/DiscountEditRow';
import { DiscountHeader } from '../components/DiscountHeader';
import {
  type DiscountedParty,
  type DiscountTerms,
  emptyDiscountAsZero,
  firstDiscountError,
  idOfParty,
} from '../discountTerms';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ExclusiveDiscountDetailScreen: { salesDicounts: NamedDiscount[]; party: DiscountedParty };
  }
}

interface Props extends ScreenProps<'ExclusiveDiscountDetailScreen'> {
  dispatch: AppDispatch;
  /** Whether the terms are changed only for this voucher, not for its party. */
  isForVoucher: boolean;
  ofVoucher: PartySalesDiscount[];
}

interface State extends ScreenState {
  salesDicounts: NamedDiscount[];
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, salesDicounts: this.getNavigationParam('salesDicounts') };

  override render() {
    return this.renderForm(
      { title: AppStrings.navSetItemDiscount, action: AppStrings.save, onAction: this.save, isList: true },
      <CommonList
        data={this.state.salesDicounts}
        keyExtractor={({ itemgroupId }) => itemgroupId}
        renderItem={({ item }) => (
          <DiscountEditRow
            discountUnit={item.discountUnit}
            discountValue={item.discountValue}
            id={item.itemgroupId}
            name={item.groupName}
            onChange={this.change}
            useWholesalePrice={item.useWholesalePrice}
          />
        )}
        renderListHeader={() => <DiscountHeader inCapitals />}
      />,
    );
  }

  private change = (groupId: string, change: Partial<DiscountTerms>) => {
    // Vouchers write the unit as "Rs.", with a full stop.
    const isAmount = change.discountUnit === AppConstants.DISCOUNT_UNIT_CURRENCY;
    const terms = isAmount ? { discountUnit: `${AppConstants.DISCOUNT_UNIT_CURRENCY}.` } : change;
    this.setState(({ salesDicounts }) => ({
      salesDicounts: salesDicounts.map((row) => (row.itemgroupId === groupId ? { ...row, ...terms } : row)),
    }));
  };

  private save = () => {
    const discounts = this.state.salesDicounts.map(emptyDiscountAsZero);
    const error = firstDiscountError(discounts);
    if (error) return this.showErrorUI(error);
    const { dispatch, isForVoucher } = this.props;
    const party = this.getNavigationParam('party');
    if (isForVoucher) {
      dispatch(addPurchaseSalesVoucherActions.updateSalesDiscounts({ salesDiscounts: discounts }));
      return this.goBack();
    }
    this.send(
      (callbacks) =>
        dispatch(
          partyActions.setPartySalesDiscount({
            payload: constructSalesDiscountPayload(discounts),
            partyId: idOfParty(party),
            ...callbacks,
          }),
        ),
      {
        success: `Updated for ${party.name ?? 'the party'}, not only for this voucher`,
        onSuccess: this.applyToVoucher,
      },
    );
  };

  /** Applies the stored terms to the voucher that is being composed. */
  private applyToVoucher = () =>
    this.props.dispatch((dispatch, getState) => {
      const stored = getState().parties.partySalesDicount;
      const isStored = ({ itemgroupId }: PartySalesDiscount) =>
        stored.some((terms) => String(terms.itemgroupId) === String(itemgroupId));
      const salesDiscounts = [...this.props.ofVoucher.filter((terms) => !isStored(terms)), ...stored];
      dispatch(addPurchaseSalesVoucherActions.updateSalesDiscounts({ salesDiscounts }));
    });
}

/** Edits the existing terms of a voucher's party. */
export const ExclusiveDiscountDetailScreen = connectScreen(({ purchaseVoucherSummary }) => ({
  isForVoucher: hasOwnTerms(purchaseVoucherSummary),
  ofVoucher: purchaseVoucherSummary.salesDiscounts,
}))(Screen);
