import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { validationRules } from '@/utils/validation';
import { DiscountField } from '../components/DiscountField';
import { VoucherTotals } from '../components/VoucherTotals';
import { exceedsBill } from '../model/drafts/findDiscountError';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { PurchaseSalesVoucherKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ApplyAdditionalDiscountScreen: { voucherType: PurchaseSalesVoucherKey };
  }
}

interface Props extends ScreenProps<'ApplyAdditionalDiscountScreen'> {
  lineAmountSum: number;
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  discount: FormField;
  unit: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, discount: { value: '0' }, unit: AppConstants.DISCOUNT_UNIT_PERCENT };

  override render() {
    return this.renderForm(
      {
        title: AppStrings.navApplyAdditionalDiscount,
        action: AppStrings.add,
        onAction: this.add,
        footer: <VoucherTotals voucherType={this.getNavigationParam('voucherType')} />,
        leavesWithoutAsking: true,
      },
      <DiscountField
        {...this.field('discount')}
        autoFocus
        onTextChange={(value) => this.setState({ discount: { value } }, this.apply)}
        onUnitChange={(unit) => this.setState({ unit }, this.apply)}
        signed
        unit={this.state.unit}
      />,
    );
  }

  private add = () => {
    if (!this.areValid({ discount: validationRules.notEmpty })) return;
    const { discount, unit } = this.state;
    if (exceedsBill({ value: Number(discount.value), unit }, this.props.lineAmountSum)) {
      return this.refuseField('discount', AppStrings.errDiscountExceedsPrice);
    }
    this.goBack();
  };

  /** Called after every change, so that the totals below the form update while the user types. */
  private apply = () => {
    this.firstFieldError({ discount: validationRules.notEmpty });
    const { discount, unit } = this.state;
    this.props.dispatch(
      addPurchaseSalesVoucherActions.addAdditionalDiscount({
        // The text may be empty or only a minus sign.
        discountDetails: { value: Number(discount.value) || 0, unit },
        voucherType: this.getNavigationParam('voucherType'),
      }),
    );
  };
}

/** Takes a discount off the whole bill of a sales or purchase voucher. */
export const ApplyAdditionalDiscountScreen = connectScreen(({ purchaseVoucherSummary }) => ({
  lineAmountSum: purchaseVoucherSummary.lineAmountSum,
}))(Screen);
