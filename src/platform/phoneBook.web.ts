import type { PhoneBookPerson } from './phoneBook';

/** A browser shows a page no contacts, like a phone whose user has said no. */
export const readPhoneBook = async (): Promise<PhoneBookPerson[]> => [];
