import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';

/** A group of filter choices with a title. */
export const FilterSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <SectionHeader title={title} />
    <View style={styles.choices}>{children}</View>
  </>
);

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: AppTheme.edge, paddingVertical: 6 },
});
