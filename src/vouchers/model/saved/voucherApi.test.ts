import type { InternalAxiosRequestConfig } from 'axios';
import { expect, test, vi } from 'vitest';
import { companyAuthFetch, companyAuthFetchStagging, userAuthFetch } from '@/services/http';
import { localStorageHelper } from '@/services/localStorage';
import { voucherApi } from './voucherApi';

const { updateVoucher, voucherDelete, voucherUpdateLockEnable, updateReconcileStatusOfVoucher } = voucherApi;
const { shareVoucher, enableDiableVoucherAccess } = voucherApi;

const sharing = { voucherIds: ['v1'], shareData: [{ phone: '9820012345' }] };

const lock = (updateLockEnabled: boolean) => voucherUpdateLockEnable('c1', { voucherIds: ['v1'], updateLockEnabled });
const confirm = (status: boolean) =>
  updateReconcileStatusOfVoucher([{ voucherId: 'v1', reconcileDetail: { note: '', status } }]);

test.each([
  ['a deletion', () => voucherDelete('c1', 'v1'), () => updateVoucher('c1', 'b1', 'sales', 'v1', {})],
  ['a lock', () => lock(true), () => lock(false)],
  [
    'a share',
    () => shareVoucher('c1', 'a1', sharing),
    () => enableDiableVoucherAccess('c1', 's1', { accessEnabled: false }),
  ],
  ['a confirmation', () => confirm(true), () => confirm(false)],
])('%s that arrives late has an older key than the change that the user made after it', async (_, late, instead) => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue(null);
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  const keys: string[][] = [];
  for (const client of [companyAuthFetch, companyAuthFetchStagging, userAuthFetch]) {
    client.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
      keys.push(String(config.headers.get('Idempotency-Key')).split('.'));
      return { config, data: {}, status: 200, statusText: '', headers: {} };
    };
  }
  await late();
  await instead();
  const [[key, number], [same, newer]] = keys;
  expect(same).toBe(key);
  expect(Number(newer)).toBeGreaterThan(Number(number));
});
