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
  // A long amount takes the room of the others, or a line of its own: its last digit must not fall into the next one.
  cell: { flexGrow: 1, minWidth: '28%' },
});
