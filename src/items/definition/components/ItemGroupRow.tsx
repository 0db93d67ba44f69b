import { StyleSheet, View } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { itemGroupLabel } from '../../itemGroups';
import type { ItemGroup } from '../../types';
import { PickerRow } from './PickerRow';

interface ItemGroupRowProps {
  data: ItemGroup;
  onPress: (pressed: { item: ItemGroup }) => void;
  isSelected?: boolean;
  allowSelection?: boolean;
}

/** An item group and how many items it has. */
export const ItemGroupRow = ({ data, onPress, isSelected = false, allowSelection = false }: ItemGroupRowProps) => {
  const count = String(data.itemCount ?? 0);
  return (
    <PickerRow
      isChosen={allowSelection ? isSelected : undefined}
      name={itemGroupLabel(data)}
      onPress={() => onPress({ item: data })}
    >
      <View style={styles.line}>
        <TextLabel containerStyle={styles.label} text={itemGroupLabel(data)} />
        <TextLabel style={styles.count} text={count} />
        <TextLabel text={Number.parseInt(count, 10) > 1 ? ' Items' : ' Item'} />
      </View>
    </PickerRow>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', paddingRight: AppTheme.edge },
  label: { flex: 1, marginRight: 10 },
  count: { fontFamily: AppTheme.appBoldFont },
});
