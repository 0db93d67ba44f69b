import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';

export interface PhoneBookPerson {
  name: string;
  phones: string[];
  emails: string[];
}

const fields = [ContactField.FULL_NAME, ContactField.PHONES, ContactField.EMAILS] as const;

/** Everybody in the phone's own contacts, after the user has allowed it. Nobody when they say no. */
export const readPhoneBook = async (): Promise<PhoneBookPerson[]> => {
  if (!(await requestPermissionsAsync()).granted) return [];
  const people = await Contact.getAllDetails(fields);
  return people.map(({ fullName, phones, emails }) => ({
    name: fullName ?? '',
    phones: (phones ?? []).map(({ number }) => number ?? ''),
    emails: (emails ?? []).map(({ address }) => address ?? ''),
  }));
};
