import { StyleSheet } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface FilterKindRowProps {
  title: string;
  /** Name of the chosen party, group or collection. */
  choice?: string;
  onPress: () => void;
}

export const FilterKindRow = ({ title, choice, onPress }: FilterKindRowProps) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <TextLabel text={title} />
    <TextLabel containerStyle={styles.choice} maxLines={1} style={styles.grey} text={choice ? `( ${choice} )` : ''} />
    <Picture source={AppImages.RIGHT_ARROW} style={styles.arrow} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    width: '100%',
    minHeight: 50,
    paddingHorizontal: AppTheme.edge,
  },
  choice: { flex: 1 },
  grey: { color: AppColors.textGray },
  arrow: { width: 14, height: 14, resizeMode: 'contain' },
});
