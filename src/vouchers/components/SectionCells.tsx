import { StyleSheet, View } from 'react-native';
import { TextLabel } from '@/ui/theme/TextLabel';
import { summaryTexts } from './summaryTexts';

export interface SectionCell {
  title: string;
  value?: string | number;
}

/** Shows several figures side by side, each below its title. */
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
  // Amounts must not wrap. A long one takes room from the other cells or moves to a new line.
  cell: { flexGrow: 1, minWidth: '28%' },
});
