import { ActionTypes } from '@/services/ActionTypes';
import { fillStateWithVoucherResponse } from './fillStateWithVoucherResponse';
import type { VerifiedByEntry, VoucherDocument, VoucherDraft } from '../types';
import { deleteDocumentState, updateDocumentState } from './voucherDocumentState';

const { document, voucher, addPurchaseSalesVoucherSummary: types } = ActionTypes;

/** Adds a person only if they are not in the list yet. */
const updateVerifyByState = <Draft extends Pick<VoucherDraft, 'verifiedBy'>>(
  draft: Draft,
  verifier?: VerifiedByEntry,
): Draft =>
  verifier && draft.verifiedBy.every(({ refId }) => refId !== verifier.refId)
    ? { ...draft, verifiedBy: [...draft.verifiedBy, verifier] }
    : draft;

/** Edits that all voucher types share. */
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

/** The edits for voucher types that can be sent to the party and have attachments. */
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
