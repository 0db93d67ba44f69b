import type { Contact } from '@/company/types';
import type { FormField } from '@/screen/BaseScreen';

/** The form fields for the owner of a party, or for one of its other contacts. */
export interface PersonFields {
  /** Empty for a person who has not been saved yet. */
  contactId: string;
  mobile: FormField;
  name: FormField;
  email: FormField;
  photo?: Contact['profileImage'];
}

export const toPersonFields = ({ id, phone, name, email, profileImage }: Partial<Contact> = {}): PersonFields => ({
  contactId: id ?? '',
  mobile: { value: phone ?? '' },
  name: { value: name ?? '' },
  email: { value: email ?? '' },
  photo: profileImage,
});

export const toContact = ({ contactId, mobile, name, email, photo }: PersonFields): Contact =>
  ({
    id: contactId,
    phone: mobile.value,
    name: name.value,
    email: email.value,
    profileImage: photo,
  }) satisfies Record<keyof Contact, unknown>;
