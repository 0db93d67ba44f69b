import type { PhoneBookPerson } from './phoneBook';

/** A web page cannot read contacts: it gets none, as on a phone whose user has refused. */
export const readPhoneBook = async (): Promise<PhoneBookPerson[]> => [];
