import { createRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { Touchable } from '@/ui/buttons/Touchable';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ChoiceSheet, type ChoiceSheetHandle } from '@/ui/sheets/ChoiceSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { RoundOffRange } from '../../types';
import { formStyles } from '../formStyles';
import type { RoundOffDetails } from '../itemGroupForm';
import { getMethodTxtByMethodName, roundOffLabel } from '../itemGroupHelpers';
import { newRange } from '../roundOffRanges';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddItemGroupRoundOffScreen: {
      roundOffDetails?: RoundOffDetails;
      setRoundOffDetails: (ranges: RoundOffRange[]) => void;
      isAdvance?: boolean;
    };
  }
}

type EditedRange = 'roundOff1' | 'roundOff2';

interface State extends ScreenState {
  roundOff1: RoundOffRange;
  roundOff2: RoundOffRange;
  addSecondRange: boolean;
  /** The range whose rounding method the user is choosing in the sheet. */
  sheetType: EditedRange;
}

/** Prices are rounded to multiples of the typed number, so it cannot be negative. */
const isUnsigned = (text: string): boolean => /^\d*\.?\d{0,2}$/.test(text);

const RANGE = `${AppStrings.forPriceRange}:\t`;

class Screen extends BaseScreen<ScreenProps<'AddItemGroupRoundOffScreen'>, State> {
  private methodSheet = createRef<ChoiceSheetHandle>();
  private given = this.getNavigationParam('roundOffDetails')?.roundFunc ?? [];

  override state: State = {
    isLoading: false,
    roundOff1: this.given[0] ?? newRange(10),
    roundOff2: this.given[1] ?? newRange(),
    addSecondRange: this.given.length > 1,
    sheetType: 'roundOff1',
  };

  protected override readonly nonFormState = ['sheetType'] as const;

  override render() {
    const { roundOff1, roundOff2, addSecondRange } = this.state;
    const end = roundOff1.endValue === 0 && !addSecondRange ? AppStrings.infinite : roundOff1.endValue;
    return this.renderForm(
      { title: 'Round Off Details', action: AppStrings.done, onAction: this.onDoneClick },
      <>
        <TextLabel containerStyle={styles.range} text={`${RANGE}${roundOff1.startValue} to ${end}`} />
        {this.renderRule('roundOff1')}
        {addSecondRange ? (
          <>
            <View style={[styles.range, styles.secondRange]}>
              <TextLabel text={`${RANGE} Rs.`} />
              <TextField
                accessibilityLabel="Start of the second price range"
                bgStyle={styles.start}
                keyboardType="numeric"
                onlyNumbers
                onTextChange={this.changeSecondStart}
                text={String(roundOff2.startValue)}
              />
              <TextLabel
                containerStyle={styles.end}
                text={` to ${roundOff2.endValue === 0 ? AppStrings.infinite : roundOff2.endValue}`}
              />
              <Touchable
                accessibilityLabel="Remove the second price range"
                accessibilityRole="button"
                onPress={this.toggleSecondRange}
              >
                <Image source={AppImages.GREY_CROSS} style={styles.cross} />
              </Touchable>
            </View>
            {this.renderRule('roundOff2')}
          </>
        ) : (
          <Touchable accessibilityRole="button" onPress={this.toggleSecondRange} style={styles.range}>
            <TextLabel style={styles.link} text={`+ add ${AppStrings.morePriceRange}`} />
          </Touchable>
        )}
      </>,
      <ChoiceSheet
        choices={AppConstants.ROUND_OFF_FUNCTIONS}
        onChoose={({ methodName }) => this.change(this.state.sheetType, { roundOffMethod: methodName })}
        ref={this.methodSheet}
        textOf={roundOffLabel}
        title={AppStrings.roundOffMeth}
      />,
    );
  }

  private renderRule(name: EditedRange) {
    const { precisionMultiplier, roundOffMethod } = this.state[name];
    return (
      <View style={formStyles.pair}>
        <TextField
          accepts={isUnsigned}
          bgStyle={formStyles.half}
          keyboardType="numeric"
          onTextChange={(text) => this.change(name, { precisionMultiplier: text })}
          placeHolderText="Round Off Limit"
          text={String(precisionMultiplier)}
        />
        <TappableTextField
          bgStyle={formStyles.half}
          onPress={() => this.setState({ sheetType: name }, () => this.methodSheet.current?.openSheet())}
          opensList
          placeHolderText={AppStrings.roundOffMeth}
          text={getMethodTxtByMethodName(roundOffMethod)}
        />
      </View>
    );
  }

  private change = (name: EditedRange, changed: Partial<RoundOffRange>) =>
    this.setState((state) => ({ ...state, [name]: { ...state[name], ...changed } }));

  private changeSecondStart = (text: string) => {
    const startValue = Number(text) || 0;
    this.change('roundOff2', { startValue });
    this.change('roundOff1', { endValue: startValue - 1 });
  };

  private toggleSecondRange = () =>
    this.setState(({ addSecondRange, roundOff1, roundOff2 }) =>
      addSecondRange
        ? { addSecondRange: false, roundOff1: { ...roundOff1, endValue: 0 }, roundOff2: newRange() }
        : { addSecondRange: true, roundOff1, roundOff2 },
    );

  private onDoneClick = () => {
    const { roundOff1, roundOff2, addSecondRange } = this.state;
    // Ranges after the second are not shown here. They are kept unless the user removes the second one.
    const ranges = addSecondRange ? [roundOff1, roundOff2, ...this.given.slice(2)] : [roundOff1];
    this.getNavigationParam('setRoundOffDetails')(ranges);
    this.goBack();
  };
}

/** Defines how the prices of a group's items are rounded. Expensive items can have a rule of their own. */
export const AddItemGroupRoundOffScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  range: { marginTop: 25, marginHorizontal: AppTheme.edge },
  secondRange: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  start: { width: 90, marginTop: 0 },
  end: { flexGrow: 1 },
  cross: { width: 20, height: 20 },
  link: { color: AppColors.blueGlossy },
});
