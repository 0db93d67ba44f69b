import { validateEmail, validatePhoneNumber } from '@/utils/validation';

/** Someone to share with: ticked in a list, or typed and then only known by email address or phone number. */
export interface SelectedContact {
  id?: string;
  name?: string;
  phone?: string | number;
  email?: string;
}

/** Converts typed text to a contact. It is empty if the text is neither an email address nor a phone number. */
export const toTypedContact = (text: string): SelectedContact => {
  if (validateEmail(text)) return { email: text, name: text };
  return validatePhoneNumber(text) ? { phone: Number(text), name: text } : {};
};
