import { isEqual, omit } from 'es-toolkit';
import { present } from '@/services/refusal';
import { type KeyHeaders, keyHeaders, keyOf } from '@/services/requestKeys';
import { isUnanswered } from '@/services/unanswered';
import { Failure } from '@/utils/Failure';
import type { OpenDraft } from '../drafts/openDrafts';
import type { ServerVoucher } from '../types';
import { voucherApi } from './voucherApi';

/**
 * What payments, locks, confirmations and the party's later vouchers change in a voucher, and what tells how its party,
 * accounts and branch are called now. All else is its content.
 */
const TRACES = [
  'status',
  'dueAmount',
  'paidAmount',
  'readLockEnabled',
  'updateLockEnabled',
  'reconcileByParty',
  'mutualReconcile',
  'reconcilationInProgress',
  'balance',
  'isBalanceDebit',
  'returns',
  'savedWith',
  'transactions',
  'branch',
] as const;

const contentOf = ({ voucherList, ...voucher }: ServerVoucher) => ({
  ...omit(voucher, [...TRACES]),
  voucherList: voucherList?.map((settled) => ({ ...settled, dueAmount: 0 })),
});

interface Read {
  own: OpenDraft;
  voucher: ServerVoucher;
  /** Updates that nobody has answered: the voucher may be as one of them has made it. */
  unanswered: string[];
}

/** What each open draft was filled with. */
let reads: Read[] = [];

export const rememberRead = (own: OpenDraft, voucher: ServerVoucher): void => {
  const others = reads.filter((read) => read.own.number !== own.number && read.own.read());
  reads = [...others, { own, voucher, unanswered: [] }];
};

/**
 * An update writes the whole voucher: what somebody else has corrected since it was read would be undone unseen. Whoever
 * has been told may send it again.
 */
export const updateUnlessOvertaken = async (
  { number }: OpenDraft,
  companyId: string,
  voucherId: string,
  update: (seen?: ServerVoucher, headers?: KeyHeaders) => Promise<ServerVoucher>,
): Promise<ServerVoucher> => {
  const read = reads.find(({ own, voucher }) => own.number === number && voucher.id === voucherId);
  if (!read) return update();

  const { voucher, unanswered } = read;
  const stored = present(await voucherApi.getVoucherById(companyId, voucherId));
  read.voucher = stored;
  // A server that does not say with which request it was saved is taken at its word.
  const { savedWith = unanswered[0] } = stored;
  const isKnown = savedWith !== undefined && [voucher.savedWith, ...unanswered].includes(savedWith);
  if (!isKnown && !isEqual(contentOf(voucher), contentOf(stored))) {
    throw new Failure(
      `${stored.voucherNo} has been changed on another phone meanwhile. ` +
        'Go back to see it, or press UPDATE again to put yours in its place',
    );
  }
  const headers = keyHeaders(keyOf(voucherId));
  return update(stored, headers).catch((failure: unknown) => {
    if (isUnanswered(failure)) unanswered.push(...Object.values(headers));
    throw failure;
  });
};
