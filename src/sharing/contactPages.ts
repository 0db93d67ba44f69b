import { companiesActions } from '@/company/companiesActions';
import type { Contact } from '@/company/types';
import type { Party } from '@/parties/types';
import type { PageSource } from '@/services/paging';

interface ContactQuery {
  searchText: string;
  searchBy: string;
  /** If given, the list has only contacts of these parties. */
  partyList?: Party[];
}

/** The company's contact book, searched by phone number or by name. */
export const contactPages: PageSource<Contact, ContactQuery> = {
  load: companiesActions.getCompanyContacts,
  pagesOf: ({ companies: { contacts } }) => ({ ...contacts, rows: contacts.list }),
};
