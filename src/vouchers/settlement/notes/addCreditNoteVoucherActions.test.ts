import { expect, test, vi } from 'vitest';
import { creditNoteVoucherSummaryReducer } from '../../model/drafts/creditNoteVoucherSummaryReducer';
import { fakeBackend } from '../../model/testing/fakeBackend';
import { openStore } from '../../model/testing/openStore';
import { addCreditNoteVoucherActions } from './addCreditNoteVoucherActions';

const { addReferenceVoucher, searchVoucherByString } = addCreditNoteVoucherActions;

const voucherType = 'CREDIT_NOTE';

/** Holds back each reply until the test releases it. */
const holdAnswers = () => {
  const release = new Map<string, () => void>();
  fakeBackend(async ({ url }) => {
    const name = url.split(/[/=&]/).find((part) => part.startsWith('SA-')) ?? '';
    await new Promise<void>((resolve) => release.set(name, resolve));
    return url.includes('search3') ? [{ voucherNo: name }] : { id: name, voucherNo: name, itemList: [{ itemId: 7 }] };
  });
  return release;
};

const open = () => openStore({ creditNoteVoucherSummary: creditNoteVoucherSummaryReducer });

test('a late reply replaces neither the bill chosen since nor the hits of a later search', async () => {
  const release = holdAnswers();
  const { dispatch, getState } = open();
  const note = () => getState().creditNoteVoucherSummary;
  const answered = vi.fn();

  for (const searchString of ['SA-1', 'SA-12']) {
    dispatch(searchVoucherByString({ searchString, voucherType: 'sales', onSuccess: answered }));
  }
  await vi.waitFor(() => expect(release.size).toBe(2));
  release.get('SA-12')?.();
  await vi.waitFor(() => expect(answered).toHaveBeenCalledTimes(1));
  release.get('SA-1')?.();
  await vi.waitFor(() => expect(answered).toHaveBeenCalledTimes(2));
  expect(note().salesPurchaseVoucherRefList).toEqual([{ voucherNo: 'SA-12' }]);

  const former = dispatch(addReferenceVoucher({ voucherDetails: { id: 'SA-3', voucherNo: 'SA-3' }, voucherType }));
  await vi.waitFor(() => expect(release.has('SA-3')).toBe(true));
  const chosen = dispatch(addReferenceVoucher({ voucherDetails: { id: 'SA-4', voucherNo: 'SA-4' }, voucherType }));
  await vi.waitFor(() => expect(release.has('SA-4')).toBe(true));
  release.get('SA-3')?.();
  await former;
  expect(note().referenceVoucher).toEqual({ id: 'SA-4', voucherNo: 'SA-4' });
  release.get('SA-4')?.();
  await chosen;
  expect(note().referenceVoucher?.items).toHaveLength(1);
});
