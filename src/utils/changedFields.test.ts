import { expect, test } from 'vitest';
import { changedFields, changesToSend } from './changedFields';

test('what the form has changed is told, and an address as a whole', () => {
  const stored = { name: 'Mill', gstin: '', city: 'Surat', state: 'Gujarat', geoLoc: { lat: 21, lng: 73 } };
  expect(changedFields({ ...stored, geoLoc: { lat: 21, lng: 73 } }, stored)).toEqual({});
  expect(changedFields({ ...stored, name: 'New Mill' }, stored)).toEqual({ name: 'New Mill' });
  expect(changedFields({ ...stored, city: 'Rajkot' }, stored)).toEqual({ city: 'Rajkot', state: 'Gujarat' });
});

test('a field that is put back after its change was sent is sent once more', () => {
  const stored = { balance: '0', side: 'Credit' };
  expect(changesToSend(stored, stored)).toEqual({});
  expect(changesToSend({ ...stored, balance: '500' }, stored)).toEqual({ balance: '500' });
  expect(changesToSend(stored, stored)).toEqual({ balance: '0' });
  expect(changesToSend(stored, { ...stored })).toEqual({});
});
