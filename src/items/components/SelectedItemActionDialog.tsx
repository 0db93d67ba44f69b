import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { TextLabel } from '@/ui/theme/TextLabel';
import { LineDialogCard, type LineInDialog } from './LineDialogCard';

interface SelectedItemActionDialogProps<Item> extends LineInDialog {
  selectedItem: Item;
  onUpdateQtyClick: () => void;
  onAddNewLineOptionClick: (item: Item) => void;
}

/**
 * Asks what to do with an item that the voucher already has: add a second line, or change the quantity of the first.
 */
export const SelectedItemActionDialog = <Item,>({
  selectedItem,
  onUpdateQtyClick,
  onAddNewLineOptionClick,
  ...line
}: SelectedItemActionDialogProps<Item>) => (
  <LineDialogCard {...line}>
    <View style={styles.choices}>
      <Choice onPress={() => onAddNewLineOptionClick(selectedItem)} text={` ${AppStrings.addToNewLine} `} />
      <Choice onPress={onUpdateQtyClick} text=" Update Qty " />
    </View>
  </LineDialogCard>
);

const Choice = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={text.trim()} accessibilityRole="button" onPress={onPress} style={styles.choice}>
    <TextLabel style={styles.text} text={text} />
  </Touchable>
);

const styles = StyleSheet.create({
  choices: { flexDirection: 'row' },
  choice: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  text: { color: 'rgb(68, 140, 202)', textAlign: 'center' },
});
