import { ActionTypes } from '@/services/ActionTypes';
import { fillStateWithVoucherResponse } from './fillStateWithVoucherResponse';
import type { VerifiedByEntry, VoucherDocument, VoucherDraft } from '../types';
import { deleteDocumentState, updateDocumentState } from './voucherDocumentState';

const { document, voucher, addPurchaseSalesVoucherSummary: types } = ActionTypes;

/** The same person verifies a voucher once. */
const updateVerifyByState = <Draft extends Pick<VoucherDraft, 'verifiedBy'>>(
  draft: Draft,
  verifier?: VerifiedByEntry,
): Draft =>
  verifier && draft.verifiedBy.every(({ refId }) => refId !== verifier.refId)
    ? { ...draft, verifiedBy: [...draft.verifiedBy, verifier] }
    : draft;

/** What can be changed in a voucher of every family. */
export const sharedDraftEdits = {
  [types.UPDATE_NARRATION]: <Draft extends VoucherDraft>(draft: Draft, narration: string): Draft => ({
    ...draft,
    narration,
  }),
  [types.ADD_VERIFY_BY]: updateVerifyByState,
  [voucher.POPULATE_STORE_WITH_VOUCHER]: <Draft extends VoucherDraft>(
    draft: Draft,
    { voucherData }: { voucherData: Partial<Draft> },
  ): Draft => fillStateWithVoucherResponse(draft, voucherData),
  [voucher.UPDATE_RECONCILED_STATUS]: <Draft extends VoucherDraft>(
    draft: Draft,
    { reconciledStatus }: { reconciledStatus: boolean },
  ): Draft => ({ ...draft, reconciled: reconciledStatus }),
};

interface SentDraft {
  sendReceipt: boolean;
  documents: VoucherDocument[];
}

/** The same for families whose vouchers are sent to the party and carry attachments. */
export const sentDraftEdits = {
  ...sharedDraftEdits,
  [types.UPDATE_SEND_RECEIPT]: <Draft extends SentDraft>(draft: Draft, sendReceipt: boolean): Draft => ({
    ...draft,
    sendReceipt,
  }),
  [document.ADD_DOCUMENT]: <Draft extends SentDraft>(draft: Draft, { documents }: { documents: VoucherDocument }) =>
    updateDocumentState(draft, documents),
  [document.DELETE_DOCUMENT]: <Draft extends SentDraft>(draft: Draft, { documents }: { documents: VoucherDocument }) =>
    deleteDocumentState(draft, documents),
};
