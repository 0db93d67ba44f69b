import { afterAll, expect, test } from 'vitest';

import { deriveTotals } from '@/vouchers/model/deriveTotals';
import { fillStateWithVoucherResponse } from '@/vouchers/model/drafts/fillStateWithVoucherResponse';
import { mapVoucherResponse } from '@/vouchers/model/mappers/mapVoucherResponse';
import { constructJournalVoucherPayload } from '@/vouchers/model/payloads/constructJournalVoucherPayload';
import { constructPayload } from '@/vouchers/model/payloads/constructPayload';
import { constructReceiptVoucherPayload } from '@/vouchers/model/payloads/constructReceiptVoucherPayload';

import { startBackend } from '../testing';
import { voucherTypes } from '../voucherTypes';

const backend = startBackend({ withSample: true });
afterAll(backend.stop);

const YEARS = 'startDate=2020-01-01&endDate=2100-01-01';

/** What the app sends when a voucher is opened, calculated again and saved without a change. */
const saveAgain = (voucher: Parameters<typeof mapVoucherResponse>[0]['voucherResponse']) => {
  const mapped = mapVoucherResponse({ voucherResponse: voucher, voucherType: voucher.type });
  let draft = fillStateWithVoucherResponse<object>({ type: voucher.type } as never, mapped) as never;
  if (voucher.itemList) draft = { ...(draft as object), ...deriveTotals(draft) } as never;
  if (voucher.type === 'journal') return constructJournalVoucherPayload(draft);
  if (['receipt', 'payment'].includes(voucher.type)) return constructReceiptVoucherPayload(draft);
  return constructPayload(draft, voucher.type);
};

test('the app can open and save every sample voucher, and nothing changes', async () => {
  const { user, userId } = await backend.signIn({ phone: '9999900000' });
  const companies = (await user('GET', `/i-users/${userId}/companies`)).body;
  expect(companies).toHaveLength(2);
  for (const { id } of companies) {
    const opened = await user('PUT', `/i-users/${userId}/companies/${id}/password`, { password: 'secret' });
    const company = backend.as(opened.body.accessToken.id, id);
    for (const { segment } of voucherTypes) {
      const { body: first } = await company('GET', `~/vouchers/${segment}/page/1?${YEARS}`);
      expect(first.data, segment).not.toHaveLength(0);
      const listed = [...first.data];
      for (let page = 2; page <= first.totalPages; page += 1) {
        listed.push(...(await company('GET', `~/vouchers/${segment}/page/${page}?${YEARS}`)).body.data);
      }
      for (const entry of listed) {
        const { body: voucher } = await company('GET', `~/vouchers/${entry.id}`);
        const path = `~/i-branches/${voucher.iBranchId}/vouchers/${voucher.id}/${segment}`;
        const savedWith = expect.any(String);
        expect((await company('PUT', path, saveAgain(voucher))).body).toMatchObject({ ...voucher, savedWith });
      }
    }
    // The sample sales never exceed the stock.
    const { body: items } = await company('GET', '~/items/page/1?includeCurrentQtyToList=true');
    expect(items.data.filter((item: { currentQty: { qtySum: number } }) => item.currentQty.qtySum < 0)).toEqual([]);
  }
});
