import { isEqual, omit } from 'es-toolkit';
import { requireValue } from '@/services/refusal';
import { type KeyHeaders, keyHeaders, keyOf } from '@/services/requestKeys';
import { isUnanswered } from '@/services/unanswered';
import { UserFacingError } from '@/utils/UserFacingError';
import type { DraftHandle } from '../drafts/openDrafts';
import type { ServerVoucher } from '../types';
import { voucherApi } from './voucherApi';

/**
 * Fields that can change although nobody edits the voucher: because it is paid, locked or confirmed, because the party
 * gets later vouchers, or because its party, account or branch is renamed. The search for conflicts ignores them.
 */
const IGNORED_FIELDS = [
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
  ...omit(voucher, [...IGNORED_FIELDS]),
  voucherList: voucherList?.map((settled) => ({ ...settled, dueAmount: 0 })),
});

interface SeenVersion {
  draft: DraftHandle;
  voucher: ServerVoucher;
  /** The keys of updates that got no reply. The backend may have applied one of them. */
  unanswered: string[];
}

/**
 * For each open draft, the version of its voucher that the user knows: the loaded one, or the one that a warning was
 * about.
 */
let seenVersions: SeenVersion[] = [];

export const rememberVersion = (draft: DraftHandle, voucher: ServerVoucher): void => {
  const others = seenVersions.filter((version) => version.draft.number !== draft.number && version.draft.read());
  seenVersions = [...others, { draft, voucher, unanswered: [] }];
};

/**
 * Updates a voucher unless somebody else has changed it since it was loaded: the update would overwrite their changes.
 * It then fails with a warning, after which the user can send the update again.
 */
export const updateWithConflictCheck = async (
  { number }: DraftHandle,
  companyId: string,
  voucherId: string,
  update: (seen?: ServerVoucher, headers?: KeyHeaders) => Promise<ServerVoucher>,
): Promise<ServerVoucher> => {
  const version = seenVersions.find(({ draft, voucher }) => draft.number === number && voucher.id === voucherId);
  if (!version) return update();

  const { voucher, unanswered } = version;
  const stored = requireValue(await voucherApi.getVoucherById(companyId, voucherId));
  version.voucher = stored;
  // If the backend sends no `savedWith`, it is assumed to have applied the unanswered update.
  const { savedWith = unanswered[0] } = stored;
  const isKnown = savedWith !== undefined && [voucher.savedWith, ...unanswered].includes(savedWith);
  if (!isKnown && !isEqual(contentOf(voucher), contentOf(stored))) {
    throw new UserFacingError(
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
