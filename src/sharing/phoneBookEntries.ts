import { uniqBy } from 'es-toolkit';
import type { PhoneBookPerson } from '@/platform/phoneBook';
import type { ShareRecipient } from '@/services/shares';
import { toMobileNumber } from '@/utils/mobileNumber';

/**
 * Each entry has a phone number, an email address or both. Duplicates are removed, as phones store many people twice.
 */
export const entriesOf = (people: readonly PhoneBookPerson[]): Required<ShareRecipient>[] => {
  const entries = people.flatMap(({ name, phones, emails }) =>
    Array.from({ length: Math.max(phones.length, emails.length) }, (_, position) => ({
      id: '',
      name: name || 'Unknown',
      phone: toMobileNumber(phones[position] ?? ''),
      email: emails[position] ?? '',
    })),
  );
  return uniqBy(
    entries.filter(({ phone, email }) => phone || email),
    (entry) => JSON.stringify(entry),
  );
};
