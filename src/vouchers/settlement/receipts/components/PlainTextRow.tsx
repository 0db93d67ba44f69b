import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** Takes the place of the rows in an empty list. */
export const PlainTextRow = ({ text }: { text?: string }) => (
  <TextLabel containerStyle={styles.row} style={styles.text} text={text} />
);

const styles = StyleSheet.create({
  row: { paddingHorizontal: AppTheme.edge, paddingVertical: 16, backgroundColor: AppColors.white },
  text: { color: AppColors.partyAddress },
});
