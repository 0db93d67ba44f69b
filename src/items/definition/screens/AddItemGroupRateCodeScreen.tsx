import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { Touchable } from '@/ui/buttons/Touchable';
import { TextField } from '@/ui/fields/TextField';
import { ChoiceSheet, type ChoiceSheetHandle } from '@/ui/sheets/ChoiceSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { required } from '@/utils/validation';
import type { RateCodeFormula } from '../../types';
import { formStyles } from '../formStyles';
import type { RateCodeDetails } from '../itemGroupForm';
import { defaultRateCode } from '../rateCodeFormula';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddItemGroupRateCodeScreen: {
      rateCodeDetails?: RateCodeDetails;
      setRateCodeDetails: (formula: RateCodeFormula) => void;
      isAdvance?: boolean;
    };
  }
}

type Operator = 'wsp1' | 'wsp2' | 'rsp1' | 'rsp2';
type Accumulator = 'wspAccumulator1' | 'wspAccumulator2' | 'rspAccumulator1' | 'rspAccumulator2';

/** The numbers are strings, as typed. */
interface State extends ScreenState, Record<Operator, string>, Record<Accumulator, FormField> {
  separator: FormField;
  /** The operator that the user is choosing in the sheet. */
  operatorListType: Operator;
}

const steps: [Operator, Accumulator][] = [
  ['wsp1', 'wspAccumulator1'],
  ['wsp2', 'wspAccumulator2'],
  ['rsp1', 'rspAccumulator1'],
  ['rsp2', 'rspAccumulator2'],
];

class Screen extends BaseScreen<ScreenProps<'AddItemGroupRateCodeScreen'>, State> {
  private operatorSheet = createRef<ChoiceSheetHandle>();

  override state: State = this.openingState();

  protected override readonly nonFormState = ['operatorListType'] as const;

  override render() {
    return this.renderForm(
      { title: 'Rate code Details', action: AppStrings.done, onAction: this.onDoneClick },
      <>
        {this.renderPrice('wsp')}
        <TextField {...this.field('separator')} placeHolderText={AppStrings.seperator} />
        {this.renderPrice('rsp')}
      </>,
      <ChoiceSheet
        choices={AppConstants.ITEM_GROUP_RATE_CODE_OPERATORS}
        onChoose={({ value }) => this.setState((state) => ({ ...state, [state.operatorListType]: value }))}
        ref={this.operatorSheet}
        textOf={({ name, value }) => `${name} (${value})`}
        title="Method :"
      />,
    );
  }

  private renderPrice(price: 'wsp' | 'rsp') {
    const label = AppStrings[price];
    return (
      <View style={styles.price}>
        <TextLabel text={label} />
        {this.renderStep(`${price}1`, `${price}Accumulator1`, label)}
        {this.renderStep(`${price}2`, `${price}Accumulator2`, label)}
      </View>
    );
  }

  private renderStep(operator: Operator, accumulator: Accumulator, name: string) {
    return (
      <>
        <Touchable
          accessibilityLabel={`Step ${operator.at(-1)} of ${name}: ${this.state[operator]}`}
          accessibilityRole="button"
          onPress={() => this.setState({ operatorListType: operator }, () => this.operatorSheet.current?.openSheet())}
          style={styles.operator}
        >
          <TextLabel style={styles.sign} text={this.state[operator]} />
        </Touchable>
        <TextField
          {...this.field(accumulator)}
          bgStyle={[formStyles.half, styles.number]}
          currency
          keyboardType="numeric"
          placeHolderText={`${name} M${operator.at(-1)}`}
        />
      </>
    );
  }

  private openingState(): State {
    const { separator, ...formula } = this.getNavigationParam('rateCodeDetails')?.data ?? newFormula;
    const typed = (value: number) => ({ value: String(value) });
    return {
      isLoading: false,
      ...formula,
      wspAccumulator1: typed(formula.wspAccumulator1),
      wspAccumulator2: typed(formula.wspAccumulator2),
      rspAccumulator1: typed(formula.rspAccumulator1),
      rspAccumulator2: typed(formula.rspAccumulator2),
      separator: { value: separator },
      operatorListType: 'wsp1',
    };
  }

  /** An unfinished number such as "-" counts as 0. */
  private numberIn = (name: Accumulator) => Number(this.state[name].value) || 0;

  private onDoneClick = () => {
    const { wsp1, wsp2, rsp1, rsp2, separator } = this.state;
    if (!this.areValid({ separator: required('Please Enter Seperator') })) return;
    const divisions = steps.filter(([operator, number]) => this.state[operator] === '/' && this.numberIn(number) === 0);
    divisions.forEach(([, number]) => this.updateError(true, ErrorTexts.plzAddValuesProperly, false, number));
    if (divisions.length > 0) return this.refuseForm();
    const { numberIn } = this;
    this.getNavigationParam('setRateCodeDetails')({
      wsp1,
      wsp2,
      wspAccumulator1: numberIn('wspAccumulator1'),
      wspAccumulator2: numberIn('wspAccumulator2'),
      rsp1,
      rsp2,
      rspAccumulator1: numberIn('rspAccumulator1'),
      rspAccumulator2: numberIn('rspAccumulator2'),
      separator: separator.value,
    });
    this.goBack();
  };
}

/** Multiplies the retail price by ten, so that the code does not give it away. */
const newFormula: RateCodeFormula = { ...defaultRateCode, rspAccumulator1: 10 };

/** Defines how the rate codes of a group's items are calculated from their selling prices. */
export const AddItemGroupRateCodeScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  price: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 20,
    marginHorizontal: AppTheme.edge,
    paddingHorizontal: 10,
    paddingBottom: 14,
    borderWidth: 1,
    borderColor: AppColors.lightGray,
    borderRadius: 4,
  },
  operator: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 14,
    marginLeft: 10,
    borderWidth: 1,
    borderColor: AppColors.lightGray,
    borderRadius: 4,
  },
  sign: { color: AppColors.blueGlossy, fontSize: 16 },
  number: { marginHorizontal: 8 },
});
