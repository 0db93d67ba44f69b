import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';

interface ReportTableRowProps {
  /** Set for the total row at the foot of a table. */
  fixed?: boolean;
  /** Absent when the row can't be opened. */
  onPress?: () => void;
  children: ReactNode;
}

export const ReportTableRow = ({ fixed = false, onPress, children }: ReportTableRowProps) => {
  const style = [styles.row, fixed && styles.fixed];
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={style}>
      {children}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
    borderTopWidth: 2,
    borderTopColor: AppColors.lightGrayBackground,
  },
  fixed: { minHeight: 50, backgroundColor: AppColors.lightGrayBackground },
});
