import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';

interface PickerRowProps {
  name: string;
  onPress: () => void;
  /** Whether the check box is ticked. Absent if only one entry can be chosen, as there are no check boxes then. */
  isChosen?: boolean;
  /** Replaces the check box with an edit button. Set while the list is being edited. */
  onEdit?: () => void;
  children: ReactNode;
}

/** An entry of a picker, with a check box or an edit button. */
export const PickerRow = ({ name, onPress, isChosen, onEdit, children }: PickerRowProps) => (
  <View style={styles.row}>
    <Touchable accessibilityLabel={name} accessibilityRole="button" onPress={onPress} style={styles.content}>
      {children}
    </Touchable>
    {onEdit ? (
      <Touchable accessibilityLabel={`Edit ${name}`} accessibilityRole="button" onPress={onEdit} style={styles.end}>
        <Picture source={AppImages.EDIT_BLACK} style={styles.edit} />
      </Touchable>
    ) : (
      isChosen !== undefined && (
        <CheckBox
          accessibilityLabel={`Select ${name}`}
          checkBoxColor={isChosen ? AppTheme.primaryAppColor : AppTheme.greyIconColor}
          isChecked={isChosen}
          onClick={onPress}
          style={styles.end}
        />
      )
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 50 },
  content: { flex: 1, justifyContent: 'center', minHeight: 50, paddingVertical: 6, paddingLeft: AppTheme.edge },
  end: { minWidth: 54, minHeight: 50, alignItems: 'center', justifyContent: 'center' },
  edit: { width: 20, height: 20, resizeMode: 'contain' },
});
