import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';

interface FilterCheckProps {
  title: string;
  isChecked: boolean;
  onPress: () => void;
  /** Colour of the box while it is ticked. */
  color?: string;
}

/** A check box of a filter. Two of them fit side by side. */
export const FilterCheck = ({ title, isChecked, onPress, color = AppColors.themeColor }: FilterCheckProps) => (
  <CheckBox
    checkBoxColor={isChecked ? color : AppColors.textGray}
    isChecked={isChecked}
    onClick={onPress}
    rightText={title}
    rightTextStyle={styles.title}
    style={styles.box}
  />
);

const styles = StyleSheet.create({
  box: { alignItems: 'flex-start', width: '50%' },
  title: { flexShrink: 1, color: AppTheme.primaryTextColor, fontSize: 14 },
});
