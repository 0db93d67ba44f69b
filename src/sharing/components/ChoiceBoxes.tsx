import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface ChoiceBoxesProps {
  title: string;
  choices: readonly { id: string; name: string }[];
  ticked: readonly string[];
  /** Without this callback the boxes are disabled. */
  onToggle?: (id: string) => void;
}

/** Check boxes in two columns. */
export const ChoiceBoxes = ({ title, choices, ticked, onToggle }: ChoiceBoxesProps) => (
  <View style={styles.area}>
    <TextLabel text={`${title}:`} />
    <View style={styles.boxes}>
      {choices.map(({ id, name }) => (
        <CheckBox
          checkBoxColor={ticked.includes(id) ? AppColors.themeColor : AppColors.textGray}
          isChecked={ticked.includes(id)}
          key={id}
          disabled={!onToggle}
          onClick={() => onToggle?.(id)}
          rightText={name}
          rightTextStyle={styles.name}
          style={styles.box}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  area: { paddingHorizontal: AppTheme.edge, paddingTop: 14 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap' },
  box: { width: '50%', alignItems: 'flex-start' },
  name: { flexShrink: 1, fontSize: 14, color: AppTheme.primaryTextColor },
});
