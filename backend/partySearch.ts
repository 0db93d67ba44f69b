import { toMobileNumber } from '../src/utils/mobileNumber';
import { matchesSearch, searchPatterns } from './search';

/**
 * SQL condition for parties, or their accounts, that match a search by name, by alias, or by the name or number of a
 * contact. Needs `companyId` and the result of `partySearch` as parameters.
 */
export const matchesPartySearch = (row: string, partyId: string): string =>
  `(${matchesSearch(`${row}.name`, `${row}.aliasName`)} OR ${partyId} IN (
    SELECT l.partyId FROM contacts c JOIN partyContacts l ON l.contactId = c.id
    WHERE c.companyId = :companyId AND (${matchesSearch('c.name')} OR instr(c.phoneKey, :number))))`;

export const partySearch = (text: string) => {
  const number = toMobileNumber(text);
  return { search: searchPatterns(text), number: /^\d{3,}$/.test(number) ? number : null };
};
