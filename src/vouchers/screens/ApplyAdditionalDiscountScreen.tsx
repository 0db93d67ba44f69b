import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { RadioButton } from '@/ui/selection/RadioButton';
import { validationRules } from '@/utils/validation';
import { VoucherTotals } from '../components/VoucherTotals';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { PurchaseSalesVoucherKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ApplyAdditionalDiscountScreen: { voucherType: PurchaseSalesVoucherKey };
  }
}

const { DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT } = AppConstants;

interface Props extends ScreenProps<'ApplyAdditionalDiscountScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  discount: FormField;
  unit: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, discount: { value: '0' }, unit: DISCOUNT_UNIT_PERCENT };

  override render() {
    return this.renderForm(
      {
        title: AppStrings.navApplyAdditionalDiscount,
        action: AppStrings.add,
        onAction: this.goBack,
        footer: <VoucherTotals />,
      },
      <View style={styles.row}>
        <TextField
          {...this.field('discount')}
          bgStyle={styles.discount}
          currency
          keyboardType="numeric"
          onTextChange={(value) => this.setState({ discount: { value } }, this.apply)}
          placeHolderText={AppStrings.discount}
        />
        <View accessibilityRole="radiogroup" style={styles.units}>
          {[DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT].map((unit) => (
            <RadioButton
              isChecked={this.state.unit === unit}
              key={unit}
              name={unit === DISCOUNT_UNIT_CURRENCY ? AppStrings.RS : AppStrings.percent}
              onChange={() => this.setState({ unit }, this.apply)}
              radioCheckedColor={AppColors.themeColor}
            />
          ))}
        </View>
      </View>,
    );
  }

  /** Every change counts at once, so that the totals below follow the typing. */
  private apply = () => {
    if (!this.areValid({ discount: validationRules.notEmpty })) return;
    const { discount, unit } = this.state;
    this.props.dispatch(
      addPurchaseSalesVoucherActions.addAdditionalDiscount({
        // A lone sign is on its way to a number.
        discountDetails: { value: Number(discount.value) || 0, unit },
        voucherType: this.getNavigationParam('voucherType'),
      }),
    );
  };
}

/** Takes a discount off the whole bill of a sales or purchase voucher. */
export const ApplyAdditionalDiscountScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  discount: { flex: 1 },
  units: { flexDirection: 'row', gap: 20, marginTop: 20, marginHorizontal: 10 },
});
