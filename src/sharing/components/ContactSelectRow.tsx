import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { SelectedContact } from '../typedContact';

export interface ContactSelectRowProps {
  data: SelectedContact;
  selectedContacts: readonly SelectedContact[];
  onSelect: (contact: SelectedContact, isSelected: boolean) => void;
}

/** A contact with a check box. */
export const ContactSelectRow = ({ data, selectedContacts, onSelect }: ContactSelectRowProps) => {
  const { id, name, phone } = data;
  return (
    <View style={styles.row}>
      <CheckBox
        checkBoxColor={AppColors.textGray}
        isChecked={selectedContacts.some((contact) => contact.id === id)}
        onClick={(isSelected) => onSelect({ name, phone, id }, isSelected)}
        rightText={name}
        style={styles.box}
      />
      <TextLabel style={styles.phone} text={phone === undefined ? '' : String(phone)} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingHorizontal: AppTheme.edge },
  box: { flex: 1, alignItems: 'flex-start' },
  phone: { color: AppColors.textGray, fontSize: 12 },
});
