import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { ContactChipInput } from '@/sharing/components/ContactChipInput';
import { ContactSelectList } from '@/sharing/components/ContactSelectList';
import type { SelectedContact } from '@/sharing/typedContact';
import { GalleryCase } from './GalleryCase';

const people: SelectedContact[] = [
  { id: '1', name: 'Anand Rao', phone: '9820012345' },
  { id: '2', name: 'Kavya Nair', phone: '9820054321' },
  { id: '3', name: 'Lakshmi & Sons (Saree)', phone: '9820098765' },
];

/** Contacts as chips with a text field, and as rows with check boxes. Both show the same selection. */
export const ContactsSection = () => {
  const [selected, setSelected] = useState(people.slice(0, 1));
  const select = (contact: SelectedContact, isSelected: boolean) => {
    if (!contact.name) return;
    const others = selected.filter(({ name }) => name !== contact.name);
    setSelected(isSelected ? [...others, contact] : others);
  };
  return (
    <View>
      <GalleryCase name="ContactChipInput: chosen, typed">
        <ContactChipInput onCrossClick={setSelected} onSelect={select} selectedContacts={selected} />
      </GalleryCase>
      <GalleryCase name="ContactSelectList with ContactSelectRow, and empty">
        <View style={styles.list}>
          <ContactSelectList contactList={people} onSelect={select} selectedContacts={selected} />
        </View>
        <View style={styles.list}>
          <ContactSelectList contactList={[]} onSelect={select} selectedContacts={selected} />
        </View>
      </GalleryCase>
    </View>
  );
};

const styles = StyleSheet.create({
  list: { height: 170, marginTop: 6, borderWidth: 1, borderColor: AppColors.listSeprator },
});
