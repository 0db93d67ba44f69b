import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppFonts } from '@/resources/AppFonts';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';

type SelectionState = ValueOf<'SELECTION_STATE'>;

interface SelectAllHeaderProps {
  selected: number;
  total: number;
  /** Receives the state before the tap. The caller decides what to select. */
  onPress?: (tap: { currentSelectionState: SelectionState }) => void;
}

const { NONE, SOME, ALL } = AppConstants.SELECTION_STATE;

const boxes = {
  [NONE]: { image: AppImages.CHECKBOX_UNCHECKED, isChecked: false },
  [SOME]: { image: AppImages.CHECKBOX_SOME, isChecked: 'mixed' },
  [ALL]: { image: AppImages.CHECKBOX_CHECKED, isChecked: true },
} as const;

const selectionState = (selected: number, total: number): SelectionState => {
  if (selected === 0) return NONE;
  return selected >= total ? ALL : SOME;
};

/** "Select All" above a list with check boxes. */
export const SelectAllHeader = ({ selected, total, onPress }: SelectAllHeaderProps) => {
  const currentSelectionState = selectionState(selected, total);
  const { image, isChecked } = boxes[currentSelectionState];
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={isChecked}
      onPress={() => onPress?.({ currentSelectionState })}
      style={styles.row}
    >
      <Picture source={image} style={styles.box} />
      <Text style={styles.text}>{AppStrings.selectAll}</Text>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 40,
    paddingLeft: AppTheme.edge,
    paddingVertical: 6,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.listSeprator,
  },
  box: { width: 22, height: 22 },
  text: { marginLeft: 12, color: AppColors.black, fontFamily: AppFonts.ROBOTO_REGULAR, fontSize: 14 },
});
