import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Amount } from '../../types';
import { formStyles } from '../formStyles';
import { TintedTick } from './TintedTick';

interface Entered {
  label: string;
  text: Amount;
  onTextChange: (text: string) => void;
  onEndEditing?: () => void;
}

interface MarkupBlockProps {
  title: string;
  /** The price to which the markup is added, such as "PP(420)". */
  base: string;
  /** Absent if the base price cannot be changed. */
  onBasePress?: () => void;
  markup: Entered;
  price: Entered;
  isLocked: boolean;
  isAuto: boolean;
  onAutoPress: () => void;
  canRound: boolean;
  adjustment: Amount;
}

/** Fields for a selling price that is calculated from another price and a markup. */
export const MarkupBlock = ({
  title,
  base,
  onBasePress,
  markup,
  price,
  isLocked,
  isAuto,
  onAutoPress,
  canRound,
  adjustment,
}: MarkupBlockProps) => {
  const renderField = ({ label, text, ...entered }: Entered, isMarkup = false) => (
    <TextField
      {...entered}
      bgStyle={[formStyles.term, isMarkup && styles.markup]}
      currency
      editable={!isLocked}
      keyboardType="numeric"
      placeHolderText={label}
      // A negative markup makes the price lower than its base.
      signed={isMarkup}
      text={String(text)}
      textInputStyle={isLocked && styles.locked}
    />
  );
  return (
    <View>
      <TextLabel containerStyle={styles.title} style={styles.titleText} text={`${title}:`} />
      <View style={formStyles.sum}>
        <TappableTextField
          bgStyle={formStyles.term}
          disabled={!onBasePress}
          onPress={onBasePress}
          opensList={onBasePress !== undefined}
          placeHolderText={AppStrings.selectPrice}
          text={base}
        />
        <TextLabel containerStyle={formStyles.sign} text="+" />
        {renderField(markup, true)}
        <TextLabel containerStyle={formStyles.sign} text="=" />
        {renderField(price)}
      </View>
      <View style={styles.auto}>
        {isAuto && (
          <TextLabel containerStyle={styles.noteArea} style={styles.note} text={`(Rs. ${adjustment} round off)`} />
        )}
        <TintedTick disabled={!canRound} isOn={isAuto} onPress={onAutoPress} text={AppStrings.autoRoundOff} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  title: { marginTop: 20, marginHorizontal: AppTheme.edge },
  titleText: { fontFamily: AppTheme.appMediumFont },
  // Wider than the others, for the longest label.
  markup: { flex: 1.25 },
  locked: { color: AppTheme.lightSecondaryTextColor },
  auto: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 10,
    marginHorizontal: AppTheme.edge,
  },
  noteArea: { flexShrink: 1 },
  note: { color: AppTheme.paragraphColor, fontSize: AppTheme.mediumTextSize },
});
