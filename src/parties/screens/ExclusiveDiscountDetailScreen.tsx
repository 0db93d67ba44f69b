import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonList } from '@/ui/lists/CommonList';
import { addPurchaseSalesVoucherActions } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import { constructSalesDiscountPayload } from '@/vouchers/model/payloads/constructSalesDiscountPayload';
import { DiscountEditRow } from '../components/DiscountEditRow';
import { DiscountHeader } from '../components/DiscountHeader';
import { complaintAbout, type DiscountedParty, type DiscountTerms, idOfParty, withWholeValue } from '../discountTerms';
import { partyActions } from '../partyActions';
import type { NamedDiscount } from '../partyFormData';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ExclusiveDiscountDetailScreen: { salesDicounts: NamedDiscount[]; party: DiscountedParty };
  }
}

interface Props extends ScreenProps<'ExclusiveDiscountDetailScreen'> {
  dispatch: AppDispatch;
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
    // Vouchers write rupees with a point.
    const isAmount = change.discountUnit === AppConstants.DISCOUNT_UNIT_CURRENCY;
    const terms = isAmount ? { discountUnit: `${AppConstants.DISCOUNT_UNIT_CURRENCY}.` } : change;
    this.setState(({ salesDicounts }) => ({
      salesDicounts: salesDicounts.map((row) => (row.itemgroupId === groupId ? { ...row, ...terms } : row)),
    }));
  };

  private save = () => {
    const discounts = this.state.salesDicounts.map(withWholeValue);
    const complaint = complaintAbout(discounts);
    if (complaint) return this.showErrorUI(complaint);
    const { dispatch } = this.props;
    this.send(
      (callbacks) =>
        dispatch(
          partyActions.setPartySalesDiscount({
            payload: constructSalesDiscountPayload(discounts),
            partyId: idOfParty(this.getNavigationParam('party')),
            ...callbacks,
          }),
        ),
      { success: 'Successfully updated', leavesAtOnce: true, onSuccess: this.applyToVoucher },
    );
  };

  /** The voucher that is being composed takes over what has just been stored. */
  private applyToVoucher = () =>
    this.props.dispatch((dispatch, getState) => {
      const salesDiscounts = getState().parties.partySalesDicount;
      dispatch(addPurchaseSalesVoucherActions.updateSalesDiscounts({ salesDiscounts }));
    });
}

/** Changes the terms that a voucher's party has already. */
export const ExclusiveDiscountDetailScreen = connectScreen()(Screen);
