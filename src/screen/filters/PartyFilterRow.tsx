import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { type FilterTypes } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { FilterRow } from './types';

interface PartyFilterRowProps {
  filterType: FilterTypes;
  onPress: (filterType: FilterTypes) => void;
  selectedValues?: FilterRow[];
}

const summaryOf = ([first, ...others]: FilterRow[] = []): string => {
  if (!first) return '';
  if (others.length === 0) return first.name ?? '';
  return `${first.name} & ${others.length} ${others.length > 1 ? 'others' : 'other'}`;
};

/** Shows the chosen parties and opens the list to choose from. */
export const PartyFilterRow = ({ filterType, onPress, selectedValues }: PartyFilterRowProps) => (
  <Touchable accessibilityRole="button" onPress={() => onPress(filterType)} style={styles.row}>
    <TextLabel style={styles.title} text={AppStrings.party} />
    <View style={styles.summary}>
      <TextLabel maxLines={2} style={styles.names} text={summaryOf(selectedValues)} />
    </View>
    <View style={styles.marker} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, paddingHorizontal: AppTheme.edge },
  title: { color: AppColors.black, fontSize: 14 },
  summary: { flex: 1 },
  names: { fontSize: 12, ...AppTheme.italic },
  marker: { width: 20, height: 20, backgroundColor: AppColors.dueRed },
});
