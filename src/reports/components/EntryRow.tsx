import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';

interface EntryRowProps {
  /** Absent when the entry can't be opened. */
  onPress?: () => void;
  children: ReactNode;
}

/** A row of a list, with the description of the entry on the left and its amounts on the right. */
export const EntryRow = ({ onPress, children }: EntryRowProps) =>
  onPress ? (
    <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
      {children}
    </Touchable>
  ) : (
    <View style={styles.row}>{children}</View>
  );

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 58, paddingHorizontal: AppTheme.edge },
});
