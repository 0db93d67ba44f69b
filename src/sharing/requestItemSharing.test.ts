import { beforeEach, expect, test, vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer } from '@/services/testing/fakeServer';
import { requestItemSharing } from './requestItemSharing';

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

test('sharing with a contact reports the contact, sharing publicly reports the link', async () => {
  fakeServer(() => ({ url: 'https://see' }));
  const data = { type: 'item' as const, id: [1], iBranchId: 'b1' };
  const onSuccess = vi.fn();
  const resolve = vi.fn();
  await requestItemSharing({ userId: 'k1', data, contactData: { name: 'Asha' }, onSuccess });
  await requestItemSharing({ userId: 'public', data, resolve });
  expect(onSuccess).toHaveBeenCalledWith({ name: 'Asha' });
  expect(resolve).toHaveBeenCalledWith({ url: 'https://see', branchId: 'b1' });
});
