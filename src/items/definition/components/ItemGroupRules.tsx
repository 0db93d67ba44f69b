import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ItemAttribute, RateCodeFormula, RoundOffRange } from '../../types';
import type { RateCodeDetails, RoundOffDetails } from '../itemGroupForm';
import { getMethodTxtByMethodName } from '../itemGroupHelpers';
import { rateCodeSummary } from '../rateCodeFormula';
import { FormSection } from './FormSection';

interface ItemGroupRulesProps {
  dispatch: AppDispatch;
  attributes: ItemAttribute[];
  onAttributes: (attributes: ItemAttribute[]) => void;
  roundOffDetails: RoundOffDetails;
  onRoundOff: (ranges: RoundOffRange[]) => void;
  rateCodeDetails: RateCodeDetails;
  onRateCode: (formula: RateCodeFormula) => void;
}

const { plusAdd, attr, roundOff, rateCode } = AppStrings;

/** The attributes, round-off ranges and rate code of an advanced group. Each is edited on a separate screen. */
export const ItemGroupRules = ({
  dispatch,
  attributes,
  onAttributes,
  roundOffDetails,
  onRoundOff,
  rateCodeDetails,
  onRateCode,
}: ItemGroupRulesProps) => (
  <>
    <FormSection
      icon={AppImages.ATTRIBUTE_BLUE_ICON}
      onPress={() =>
        dispatch(
          navigationActions.showAddItemGrpAttributes({
            attrDetails: { isSet: attributes.length > 0, attrs: attributes },
            setAttrDetails: onAttributes,
          }),
        )
      }
      prompt={`${plusAdd} ${attr}`}
      title={AppStrings.itemGrpAttr}
    >
      {attributes.length > 0 &&
        attributes.map(({ id, name }, position) => <TextLabel key={id} text={`${position + 1}. ${name}`} />)}
    </FormSection>
    <FormSection
      icon={AppImages.ROUND_OFF_BLUE_ICON}
      onPress={() =>
        dispatch(
          navigationActions.showAddItemGrpRoundoffScreen({
            roundOffDetails: roundOffDetails.isSet ? roundOffDetails : undefined,
            setRoundOffDetails: onRoundOff,
          }),
        )
      }
      prompt={`${plusAdd} ${roundOff}`}
      title={roundOff}
    >
      {roundOffDetails.isSet &&
        roundOffDetails.roundFunc.map((range, position) => (
          <View key={position} style={styles.range}>
            <TextLabel text={`${range.startValue} - ${endOf(range, position, roundOffDetails.roundFunc)}`} />
            <TextLabel text={`${range.precisionMultiplier} - ${getMethodTxtByMethodName(range.roundOffMethod)}`} />
          </View>
        ))}
    </FormSection>
    <FormSection
      icon={AppImages.RATE_CODE_BLUE_ICON}
      onPress={() =>
        dispatch(
          navigationActions.showAddItemGrpRateCodeScreen({
            rateCodeDetails: rateCodeDetails.isSet ? rateCodeDetails : undefined,
            setRateCodeDetails: onRateCode,
          }),
        )
      }
      prompt={`${plusAdd} ${rateCode}`}
      title={rateCode}
    >
      {rateCodeDetails.isSet && <TextLabel text={rateCodeSummary(rateCodeDetails.data)} />}
    </FormSection>
  </>
);

/** While ranges are being edited, an end of 0 means that there is no upper limit. */
const endOf = ({ endValue }: RoundOffRange, position: number, ranges: RoundOffRange[]): number | string =>
  endValue === 0 && (ranges.length === 1 || position === 1) ? AppStrings.infinite : endValue;

const styles = StyleSheet.create({
  range: { flexDirection: 'row', justifyContent: 'space-between', gap: 10, paddingRight: AppTheme.edge },
});
