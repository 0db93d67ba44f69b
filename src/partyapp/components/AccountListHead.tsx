import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StatementPeriod } from '@/parties/partiesReducer';
import { AppColors } from '@/resources/AppColors';
import { PeriodBar } from '@/ui/filters/PeriodBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { periodText } from '../statementPeriod';

interface AccountListHeadProps {
  filter: StatementPeriod;
  onPeriodPress: () => void;
  /** The titles of the two columns. */
  columns: readonly [string, string];
  /** Shown between the period and the columns. */
  children?: ReactNode;
}

export const AccountListHead = ({ filter, onPeriodPress, columns, children }: AccountListHeadProps) => (
  <>
    <PeriodBar onPress={onPeriodPress} period={periodText(filter)} />
    {children}
    <View style={styles.columns}>
      {columns.map((column) => (
        <Text key={column} style={styles.column}>
          {column}
        </Text>
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({
  columns: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 36,
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppTheme.chipColor,
  },
  column: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.tabTitleTextSize },
});
