import type { InventoryItem } from '@/items/types';
import { requestPartyAccountStatementShare } from '@/parties/partyStatementActions';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import type { Callbacks, Outcome } from '@/services/task';
import type { VoucherShareRequest } from '@/vouchers/model/saved/voucherApi';
import { voucherSharingActions } from '@/vouchers/model/saved/voucherSharingActions';
import { VOUCHERS } from '@/vouchers/model/voucherConfigurator';
import type { ShareRecipient, ShareStatus } from '@/services/shares';
import { requestItemSharing } from './requestItemSharing';

/** What the user is sharing: vouchers, a statement or items. */
export interface ShareTarget {
  /** The type of the vouchers, "Party" or "Party Statement" for a statement, or "items". */
  type?: string;
  voucherIds?: string[];
  /** The account of the statement or of the voucher. */
  accountId?: string | null;
  items?: InventoryItem[];
  voucherDetails?: { voucherNo?: string; totalAmount?: number | string };
}

export const isStatement = ({ type }: ShareTarget): boolean =>
  type === AppStrings.party || type === AppStrings.partyStatement;

/** Links are meant for the contacts of a party, so the statement of an account without a party has none. */
export const canHaveLink = (target: ShareTarget, partyId?: string): boolean => !isStatement(target) || Boolean(partyId);

/** Shown when the user tries to send a link that cannot be created. */
export const NO_LINK = 'Nobody could open a link. Please send a message';

export const LINK_FAILED = 'Failed to generate sharing link';

export const isItems = ({ type }: ShareTarget): boolean => type === AppStrings.items;

/** Vouchers of these types are shared without an account id. */
const withoutAccount: (string | undefined)[] = [VOUCHERS.RECEIPT, VOUCHERS.PAYMENT, VOUCHERS.JOURNAL];

const shareVoucher = (
  dispatch: AppDispatch,
  { type, accountId, voucherIds = [] }: ShareTarget,
  request: Omit<VoucherShareRequest, 'voucherIds'>,
  onSuccess: (shared: ShareStatus | VoucherShareRequest) => void,
  onFailure: (message: string) => void,
) => {
  const { shareReceiptPaymentVouchers, shareVouchers } = voucherSharingActions;
  const whole = { ...request, voucherIds };
  return withoutAccount.includes(type)
    ? dispatch(shareReceiptPaymentVouchers(whole, onSuccess, onFailure))
    : dispatch(shareVouchers(accountId ?? '', whole, onSuccess, onFailure));
};

/** Gives one person access. In production, the backend also notifies them by text message or email. */
export const shareWith = (
  dispatch: AppDispatch,
  target: ShareTarget,
  recipient: ShareRecipient,
  { onSuccess, onFailure }: Required<Callbacks>,
): Promise<Outcome> => {
  const shareData = [recipient];
  const done = () => onSuccess();
  if (isStatement(target)) {
    const accountId = target.accountId ?? '';
    return requestPartyAccountStatementShare({ accountId, data: { shareData }, onSuccess: done, onFailure });
  }
  if (isItems(target)) {
    const data = { type: 'item' as const, id: (target.items ?? []).map(({ id }) => id) };
    return requestItemSharing({ userId: recipient.id, data, contactData: recipient, onSuccess: done, onFailure });
  }
  return shareVoucher(dispatch, target, { shareData }, done, onFailure);
};

/** Creates a link to a voucher or a statement that is not for a particular recipient. */
export const createLink = (
  dispatch: AppDispatch,
  target: ShareTarget,
  { onSuccess, onFailure }: Required<Callbacks<ShareStatus>>,
): Promise<Outcome> => {
  const request = { generateLink: true, shareData: [] };
  const done = (link: object) => onSuccess(link as ShareStatus);
  if (!isStatement(target)) return shareVoucher(dispatch, target, request, done, onFailure);
  return requestPartyAccountStatementShare({
    accountId: target.accountId ?? '',
    data: request,
    onSuccess: done,
    onFailure,
  });
};
