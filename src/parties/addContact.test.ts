import { AxiosError } from 'axios';
import { expect, test, vi } from 'vitest';
import { addContact } from './addContact';
import { partiesApi } from './partiesApi';

test('a typed contact is added beside the one picked before, and only once though replies are lost', async () => {
  const [picked, typed] = [
    { id: 'k1', name: 'Ravi Gupta', phone: '9820012345', email: '' },
    { id: '', name: 'Asha Rao', phone: '9820054321', email: '' },
  ];
  const known = new Map<string, { id: string }>();
  const lost = [true, false, true, false];
  vi.spyOn(partiesApi, 'addPartyContacts').mockImplementation(async (_company, _party, { id }, key) => {
    const contact = known.get(key) ?? { id: id || `new ${known.size}` };
    known.set(key, contact);
    if (lost.shift()) throw new AxiosError('Network Error');
    return contact;
  });
  const form = {};
  const save = (data: typeof typed) => addContact({ companyId: 'c1', partyId: 'p1', data }, form);
  for (const data of [picked, typed]) await expect(save(data)).rejects.toThrow('Network Error');
  expect(await save(typed)).toEqual({ id: 'new 1' });
  expect(known.size).toBe(2);
});
