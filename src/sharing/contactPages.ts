import { companiesActions } from '@/company/companiesActions';
import type { Contact } from '@/company/types';
import type { PageSource } from '@/services/paging';

/** The company's contact book, by phone number or by name. */
export const contactPages: PageSource<Contact, { searchText: string; searchBy: string }> = {
  load: companiesActions.getCompanyContacts,
  pagesOf: ({ companies: { contacts } }) => ({ ...contacts, rows: contacts.list }),
};
