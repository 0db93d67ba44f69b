import { StyleSheet } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** An action for a section, at the right end of its title. */
export const HeaderLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable accessibilityRole="button" onPress={onPress}>
    <TextLabel style={styles.text} text={text} />
  </Touchable>
);

const styles = StyleSheet.create({
  text: { color: AppTheme.linkColor },
});
