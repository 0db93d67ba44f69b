import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { TextField } from '@/ui/fields/TextField';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayDateFormat, getDisplayTimeFormat } from '@/utils/dates';
import type { InternalNote } from '../types';

interface InternalNoteRowProps {
  note: InternalNote;
  /** The user's own name. Empty for notes by others, of whom only the id is known. */
  author: string;
  isEditing: boolean;
  text: string;
  onTextChange: (text: string) => void;
  onEdit: () => void;
  onDelete: () => void;
  onUpdate: () => void;
  onCancel: () => void;
}

const action = (label: string, onPress: () => void) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.action}>
    <Text style={styles.actionText}>{label}</Text>
  </Touchable>
);

/** A note about a party. Tapping "Edit" turns its text into a text field. */
export const InternalNoteRow = ({ note, author, isEditing, text, onTextChange, ...on }: InternalNoteRowProps) => (
  <View style={styles.note}>
    <SectionHeader title={author}>
      <TextLabel
        style={styles.date}
        text={`${getDisplayDateFormat(note.updatedAt)}, ${getDisplayTimeFormat(note.updatedAt)}`}
      />
    </SectionHeader>
    {isEditing ? (
      <TextField multiline onTextChange={onTextChange} placeHolderText={AppStrings.addComment} text={text} />
    ) : (
      <TextLabel containerStyle={styles.comment} text={note.comment} />
    )}
    <View style={styles.actions}>
      {isEditing ? action(AppStrings.update, on.onUpdate) : action(AppStrings.Edit, on.onEdit)}
      {isEditing ? action(AppStrings.cancel, on.onCancel) : action(AppStrings.delete, on.onDelete)}
    </View>
  </View>
);

const styles = StyleSheet.create({
  note: { paddingBottom: 15 },
  date: { color: AppColors.textGray, fontSize: 12 },
  comment: { paddingTop: 12, paddingHorizontal: 12 },
  actions: { flexDirection: 'row' },
  action: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  actionText: { color: AppTheme.textButtonColor, fontFamily: AppTheme.appRegularFont, fontSize: 14 },
});
