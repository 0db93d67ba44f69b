import { toMobileNumber } from '../src/utils/mobileNumber';
import { holdsSearch, searchPatterns } from './search';

/**
 * SQL for "the search means this row", a party or its account: by one of its two names, or by the name or number of
 * somebody behind the party. The parameters are those of `partySearch`, and the company.
 */
export const isSoughtParty = (row: string, partyId: string): string =>
  `(${holdsSearch(`${row}.name`, `${row}.aliasName`)} OR ${partyId} IN (
    SELECT l.partyId FROM contacts c JOIN partyContacts l ON l.contactId = c.id
    WHERE c.companyId = :companyId AND (${holdsSearch('c.name')} OR instr(c.phoneKey, :number))))`;

export const partySearch = (text: string) => {
  const number = toMobileNumber(text);
  return { search: searchPatterns(text), number: /^\d{3,}$/.test(number) ? number : null };
};
