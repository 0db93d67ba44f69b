import { StyleSheet, View } from 'react-native';
import { TextLabel } from '@/ui/theme/TextLabel';
import { summaryTexts } from './summaryTexts';

export interface SectionCell {
  title: string;
  value?: string | number;
}

/** Figures side by side, each under its title. */
export const SectionCells = ({ cells }: { cells: SectionCell[] }) => (
  <View style={styles.row}>
    {cells.map(({ title, value = '' }) => (
      <View key={title} style={styles.cell}>
        <TextLabel style={summaryTexts.small} text={title} />
        <TextLabel style={summaryTexts.normal} text={String(value)} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, paddingVertical: 2 },
  // A long amount takes room from the others or moves to a new line, because an amount must not wrap.
  cell: { flexGrow: 1, minWidth: '28%' },
});
