import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from './AppTheme';
import { TextLabel } from './TextLabel';

/** A short label that describes a record, in white on a coloured background. */
export const Tag = ({ text }: { text: string }) => (
  <TextLabel containerStyle={styles.tag} style={styles.text} text={text} />
);

const styles = StyleSheet.create({
  tag: { paddingHorizontal: 6, paddingVertical: 2, backgroundColor: AppTheme.tags.green, borderRadius: 3 },
  text: { color: AppColors.white, fontSize: 12 },
});
