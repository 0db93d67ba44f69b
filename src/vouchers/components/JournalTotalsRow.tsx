import type { ImageSourcePropType } from 'react-native';
import { FilledSectionPanel } from './FilledSectionPanel';
import { type SectionCell, SectionCells } from './SectionCells';

interface JournalTotalsRowProps {
  image: ImageSourcePropType;
  values?: SectionCell[];
  onRowPress?: () => void;
}

export const JournalTotalsRow = ({ image, values = [], onRowPress }: JournalTotalsRowProps) => (
  <FilledSectionPanel hasArrow icon={image} onPress={onRowPress}>
    <SectionCells cells={values} />
  </FilledSectionPanel>
);
