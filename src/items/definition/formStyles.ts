import { StyleSheet } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';

/** Styles that the forms of items and item groups share. */
export const formStyles = StyleSheet.create({
  firstHeader: { minHeight: 36 },
  header: { minHeight: 36, marginTop: 20 },
  spinner: { alignItems: 'center', padding: 20 },
  /** Fields side by side, equally wide. */
  pair: { flexDirection: 'row', alignItems: 'flex-end' },
  half: { flex: 1 },
  /** Fields with arithmetic signs between them. */
  sum: { flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: AppTheme.edge },
  term: { flex: 1, marginTop: 8, marginHorizontal: 0 },
  sign: { paddingHorizontal: 5, paddingBottom: 8 },
});
