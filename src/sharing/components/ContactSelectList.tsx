import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { CommonList } from '@/ui/lists/CommonList';
import type { SelectedContact } from '../typedContact';
import { ContactSelectRow, type ContactSelectRowProps } from './ContactSelectRow';

interface ContactSelectListProps extends Omit<ContactSelectRowProps, 'data'> {
  contactList: readonly SelectedContact[];
}

/** A list of contacts with check boxes. */
export const ContactSelectList = ({ contactList, selectedContacts, onSelect }: ContactSelectListProps) => (
  <CommonList
    data={contactList}
    extraData={selectedContacts}
    renderItem={({ item }) => <ContactSelectRow data={item} onSelect={onSelect} selectedContacts={selectedContacts} />}
    style={styles.list}
  />
);

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: AppColors.white } });
