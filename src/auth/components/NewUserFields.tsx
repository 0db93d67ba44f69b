import { type RefObject, useRef } from 'react';
import type { FormField } from '@/screen/BaseScreen';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';

export interface NewUserForm {
  name: FormField;
  email: string;
  inviteCode: FormField;
}

interface NewUserFieldsProps {
  form: NewUserForm;
  onChange: (change: Partial<NewUserForm>) => void;
  onSubmit: () => void;
  /** Gets the focus when the user has entered the e-mail address. */
  nextField: RefObject<TextField | null>;
}

/** The extra fields for a user who signs in for the first time. */
export const NewUserFields = ({ form, onChange, onSubmit, nextField }: NewUserFieldsProps) => {
  const emailField = useRef<TextField>(null);
  return (
    <>
      <TextField
        autoComplete="name"
        autoFocus
        error={form.name.error}
        leftSideImage={AppImages.MAN_USER}
        nextFocus={emailField}
        onTextChange={(value) => onChange({ name: { ...form.name, value } })}
        placeHolderText="Your Name"
        text={form.name.value}
      />
      <TextField
        autoCapitalize="none"
        autoComplete="email"
        keyboardType="email-address"
        leftSideImage={AppImages.MAN_USER}
        nextFocus={nextField}
        onTextChange={(email) => onChange({ email })}
        placeHolderText="Your Email"
        ref={emailField}
        text={form.email}
      />
      <TextField
        autoCapitalize="none"
        error={form.inviteCode.error}
        leftSideImage={AppImages.MAN_USER}
        onSubmitEditing={onSubmit}
        onTextChange={(value) => onChange({ inviteCode: { value } })}
        placeHolderText="Enter Invite Code (Optional)"
        text={form.inviteCode.value}
      />
    </>
  );
};
