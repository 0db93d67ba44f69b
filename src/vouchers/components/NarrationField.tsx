import { AppStrings } from '@/resources/AppStrings';
import { TextField } from '@/ui/fields/TextField';

interface NarrationFieldProps {
  narration?: string;
  canEdit: boolean;
  /** Stores the text, which then comes back as `narration`. */
  updateNarration: (narration: string) => void;
}

export const NarrationField = ({ narration, canEdit, updateNarration }: NarrationFieldProps) => (
  <TextField
    bgStyle={{ marginHorizontal: 15, marginTop: 8, marginBottom: 15 }}
    editable={canEdit}
    multiline
    onTextChange={updateNarration}
    placeHolderText={AppStrings.narration}
    text={narration}
  />
);
