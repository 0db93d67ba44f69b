import { useState } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Chip } from '@/ui/buttons/Chip';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bareInput } from '@/ui/theme/commonStyles';
import { type SelectedContact, toTypedContact } from '../typedContact';

interface ContactChipInputProps {
  selectedContacts?: readonly SelectedContact[];
  /** Called when the user removes a contact, with those that remain. */
  onCrossClick?: (contacts: SelectedContact[]) => void;
  onSelect?: (contact: SelectedContact, isSelected: true) => void;
  onFocusInput?: () => void;
  /** The field of the contact that its chip shows. */
  itemLabel?: keyof SelectedContact;
  style?: StyleProp<ViewStyle>;
}

const PLACEHOLDER = 'Type contact here';

/** Shows the chosen contacts as chips, with a field to type the phone number or email address of someone else. */
export const ContactChipInput = ({
  selectedContacts = [],
  onCrossClick,
  onSelect,
  onFocusInput,
  itemLabel = 'name',
  style,
}: ContactChipInputProps) => {
  const [text, setText] = useState('');
  const submit = () => {
    if (!text) return;
    const contact = toTypedContact(text);
    onSelect?.(contact, true);
    // If the text is neither an email address nor a phone number, it stays in the field for the user to correct.
    if (contact.name) setText('');
  };
  return (
    <View style={[styles.area, style]}>
      {selectedContacts.map((contact, position) => (
        <Chip
          crossBtnClick={() => onCrossClick?.(selectedContacts.filter((_, other) => other !== position))}
          key={position}
          title={String(contact[itemLabel] ?? '')}
          titleColor={AppColors.textGray}
        />
      ))}
      <TextInput
        accessibilityLabel={PLACEHOLDER}
        autoCapitalize="none"
        onBlur={submit}
        onChangeText={setText}
        onFocus={onFocusInput}
        onSubmitEditing={submit}
        placeholder={PLACEHOLDER}
        placeholderTextColor={AppTheme.floatingLabelColor}
        style={[bareInput, styles.input]}
        submitBehavior="submit"
        value={text}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  area: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', margin: 10 },
  input: { flexBasis: 150 },
});
