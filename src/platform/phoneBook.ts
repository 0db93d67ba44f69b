import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import { PermissionsAndroid } from 'react-native';
import { isAndroid } from './isAndroid';

export interface PhoneBookPerson {
  name: string;
  phones: string[];
  emails: string[];
}

const fields = [ContactField.FULL_NAME, ContactField.PHONES, ContactField.EMAILS] as const;

/** Shown by Android to whoever has said no before. An iPhone shows the reason that the app was built with. */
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

/** Everybody in the phone's own contacts, after the user has allowed it. Nobody when they say no. */
export const readPhoneBook = async (): Promise<PhoneBookPerson[]> => {
  if (!(await mayRead())) return [];
  const people = await Contact.getAllDetails(fields);
  return people.map(({ fullName, phones, emails }) => ({
    name: fullName ?? '',
    phones: (phones ?? []).map(({ number }) => number ?? ''),
    emails: (emails ?? []).map(({ address }) => address ?? ''),
  }));
};
