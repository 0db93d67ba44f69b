import { expect, test } from 'vitest';
import { profileToFormData } from './partyFormData';
import type { PartyRelation } from './types';

test.each<[PartyRelation, number, boolean, string]>([
  ['vendor', 0, true, 'Credit'],
  ['customer', 0, true, 'Debit'],
  // A supplier who has been paid in advance
  ['vendor', 500, true, 'Debit'],
])('a %s with an opening balance of %d and isDebit %s starts on side %s', (relationType, balance, isDebit, side) => {
  const account = { name: 'Mill', balance, balanceDate: '2026-04-01', isDebit };
  expect(profileToFormData({ id: 'p1', name: 'Mill', relationType, account }, []).basicData.balanceType).toBe(side);
});
