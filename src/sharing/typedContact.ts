import { validateEmail, validatePhoneNumber } from '@/utils/validation';

/** Somebody to share with: ticked in a list, or typed and then known by the address or number alone. */
export interface SelectedContact {
  id?: string;
  name?: string;
  phone?: string | number;
  email?: string;
}

/** What was typed, as a contact; an empty record when nobody can be reached by it. */
export const toTypedContact = (text: string): SelectedContact => {
  if (validateEmail(text)) return { email: text, name: text };
  return validatePhoneNumber(text) ? { phone: Number(text), name: text } : {};
};
