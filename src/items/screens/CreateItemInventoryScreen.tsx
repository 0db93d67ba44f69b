import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { RadioButton } from '@/ui/selection/RadioButton';
import { getDropDownPosition } from '@/utils/lists';
import { validationRules } from '@/utils/validation';
import { addVoucherItemsActions } from '../voucherItemsActions';

const { DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT } = AppConstants;
const { notEmpty, amount, onlyNumbers } = validationRules;

/** Validation rules of the fields. */
const rules = {
  name: notEmpty,
  skuBarcode: notEmpty,
  unitSellPrice: amount,
  discountAmount: amount,
  description: notEmpty,
  hsn: notEmpty,
  taxPercentage: notEmpty,
  unit: notEmpty,
  availableQty: onlyNumbers,
};

type Field = keyof typeof rules;

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  units: ConfigurationEntry[];
  tax: ConfigurationEntry[];
  /** Errors of the backend, by field name. */
  createItemsErrors: Record<string, string[]>;
}

interface State extends ScreenState, Record<Field, FormField> {
  discountUnit: string;
}

const emptyField: FormField = { value: '' };

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    name: emptyField,
    skuBarcode: emptyField,
    unitSellPrice: emptyField,
    discountAmount: emptyField,
    description: emptyField,
    hsn: emptyField,
    taxPercentage: emptyField,
    unit: emptyField,
    availableQty: emptyField,
    discountUnit: DISCOUNT_UNIT_PERCENT,
  };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(configurationActions.getUnits());
    this.props.dispatch(configurationActions.getTax());
  }

  override componentDidUpdate({ createItemsErrors: before }: Props) {
    const { createItemsErrors } = this.props;
    if (createItemsErrors === before) return;
    for (const name of Object.keys(rules) as Field[]) {
      const [refusal] = createItemsErrors[name] ?? [];
      if (refusal) this.updateError(true, refusal, false, name);
    }
    this.leadToError();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(addVoucherItemsActions.clearSaveItemFlag());
  }

  override render() {
    const number = { keyboardType: 'numeric', selectTextOnFocus: true } as const;
    return this.renderForm(
      { title: AppStrings.navCreateInventoryItem, action: AppStrings.save, onAction: this.validateInputs },
      <>
        <TextField {...this.field('name')} placeHolderText={AppStrings.itemName} />
        <TextField {...this.field('skuBarcode')} placeHolderText={AppStrings.skuCode} />
        <TextField {...this.field('unitSellPrice')} {...number} currency placeHolderText={AppStrings.sellPrice} />
        <View style={styles.discount}>
          <View style={styles.wide}>
            <TextField {...this.field('discountAmount')} {...number} currency placeHolderText={AppStrings.discount} />
          </View>
          {this.renderRadioView()}
        </View>
        <TextField {...this.field('description')} placeHolderText={AppStrings.description} />
        <TextField {...this.field('hsn')} placeHolderText={AppStrings.hsnCode} />
        {this.renderChoice('taxPercentage', AppStrings.tax, this.props.tax, configurationActions.getTax)}
        {this.renderChoice('unit', AppStrings.units, this.props.units, configurationActions.getUnits)}
        <TextField
          {...this.field('availableQty')}
          {...number}
          onTextChange={this.onAvailableQtyChange}
          onlyNumbers
          placeHolderText={AppStrings.avilableQty}
        />
      </>,
    );
  }

  private renderChoice = (
    name: 'taxPercentage' | 'unit',
    label: string,
    data: ConfigurationEntry[],
    load: typeof configurationActions.getTax,
  ) => (
    <DropdownField
      data={data}
      dropdownPosition={getDropDownPosition(data)}
      error={this.state[name].error}
      onChangeText={(value) => this.setState((state) => ({ ...state, [name]: { value } }))}
      onReload={(callbacks) => this.props.dispatch(load(callbacks))}
      placeHolderText={label}
      value={this.state[name].value}
    />
  );

  private renderRadioView = () => (
    <View accessibilityLabel="Unit of the discount" accessibilityRole="radiogroup" style={styles.units}>
      {[DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT].map((unit) => (
        <RadioButton
          isChecked={this.state.discountUnit === unit}
          key={unit}
          name={unit === DISCOUNT_UNIT_CURRENCY ? AppStrings.RS : AppStrings.percent}
          onChange={() => this.setState({ discountUnit: unit })}
          radioCheckedColor={AppColors.themeColor}
        />
      ))}
    </View>
  );

  /** Does not accept 0: an item that is about to be sold has to be in stock. */
  private onAvailableQtyChange = (text: string) => {
    if (text === '' || Number(text) > 0) this.setState({ availableQty: { value: text } });
  };

  private validateInputs = () => {
    if (this.isBusy || !this.areValid(rules)) return;
    const { dispatch, tax } = this.props;
    const { name, availableQty, unitSellPrice, unit, skuBarcode, hsn, discountUnit, discountAmount } = this.state;
    const item = {
      name: name.value,
      availableQty: availableQty.value,
      unitSellPrice: unitSellPrice.value,
      unit: unit.value,
      skuBarcode: skuBarcode.value,
      taxPercentage: String(tax.find(({ value }) => value === this.state.taxPercentage.value)?.key),
      hsn: hsn.value,
      discountUnit,
      discountAmount: discountAmount.value,
      description: this.state.description.value,
    };
    this.sendAfter(dispatch(addVoucherItemsActions.saveItemInInventory(item, this.showErrorUI, this)), () => {});
  };
}

/** A short form for a new item, with only the fields that a voucher line needs. After saving, that line opens. */
export const CreateItemInventoryScreen = connectScreen(({ configuration: { units, tax }, voucherItems }) => ({
  units,
  tax,
  createItemsErrors: voucherItems.createItemsErrors,
}))(Screen);

const styles = StyleSheet.create({
  discount: { flexDirection: 'row', alignItems: 'flex-end', gap: 16 },
  wide: { flex: 1 },
  units: { flexDirection: 'row', gap: 16, marginRight: 10 },
});
