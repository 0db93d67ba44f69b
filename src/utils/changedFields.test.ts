import { expect, test } from 'vitest';
import { changedFields } from './changedFields';

test('returns only the fields that have changed, but an address as a whole', () => {
  const stored = { name: 'Mill', gstin: '', city: 'Surat', state: 'Gujarat', geoLoc: { lat: 21, lng: 73 } };
  expect(changedFields({ ...stored, geoLoc: { lat: 21, lng: 73 } }, stored)).toEqual({});
  expect(changedFields({ ...stored, name: 'New Mill' }, stored)).toEqual({ name: 'New Mill' });
  expect(changedFields({ ...stored, city: 'Rajkot' }, stored)).toEqual({ city: 'Rajkot', state: 'Gujarat' });
});
