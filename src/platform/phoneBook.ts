import { Contact, ContactField, ContactsSortOrder, requestPermissionsAsync } from 'expo-contacts';
import { PermissionsAndroid } from 'react-native';
import { isAndroid } from './isAndroid';

export interface PhoneBookPerson {
  name: string;
  phones: string[];
  emails: string[];
}

const fields = [ContactField.FULL_NAME, ContactField.PHONES, ContactField.EMAILS] as const;

/** Android shows this to users who have refused before. An iPhone shows the text from `app.config.ts`. */
const reason = {
  title: 'Contacts',
  message: 'This app would like to view your contacts.',
  buttonPositive: 'Please accept bare mortal',
};

const mayRead = async (): Promise<boolean> => {
  if (!isAndroid()) return (await requestPermissionsAsync()).granted;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.READ_CONTACTS, reason);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
};

/** All contacts on the phone, once the user has allowed access. Empty if the user refuses. */
export const readPhoneBook = async (): Promise<PhoneBookPerson[]> => {
  if (!(await mayRead())) return [];
  const people = await Contact.getAllDetails(fields, { sortOrder: ContactsSortOrder.GivenName });
  return people.map(({ fullName, phones, emails }) => ({
    name: fullName ?? '',
    phones: (phones ?? []).map(({ number }) => number ?? ''),
    emails: (emails ?? []).map(({ address }) => address ?? ''),
  }));
};
