import { validateEmail, validatePhoneNumber } from '@/utils/validation';

/** Someone to share with. People whom the user has typed have only an email address or a phone number. */
export interface SelectedContact {
  id?: string;
  name?: string;
  phone?: string | number;
  email?: string;
}

/**
 * Converts typed text to a contact. The contact is empty if the text is neither an email address nor a phone number.
 */
export const toTypedContact = (text: string): SelectedContact => {
  if (validateEmail(text)) return { email: text, name: text };
  return validatePhoneNumber(text) ? { phone: Number(text), name: text } : {};
};
