import { toMerged } from 'es-toolkit';
import type { Amount, VoucherLineItem } from '../calculation/types';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import { normalizeItemsData } from './lineSelection';
import { withIds } from '../mappers/mapPartyToStore';
import { mapReferenceVoucher } from '../returns/mapReferenceVoucher';
import { getBranchDataFromVoucher } from '../mappers/voucherDetails';
import type {
  CreditDebitNoteVoucherDraft,
  ReferenceVoucher,
  ServerVoucher,
  SupplierDetails,
  VoucherDetails,
  VoucherParty,
} from '../types';
import type { VoucherTypeKey } from '../voucherConfigurator';
import { renumber } from './purchaseSalesDraftState';
import { withBilledPrice } from '../returns/returnedLines';

// The edits of a credit or debit note draft. Each returns a new draft.

type Draft = CreditDebitNoteVoucherDraft;

/** The party of the bill, and the GST registration of the note until the whole bill has loaded. */
const partyAndGstOf = ({ voucherDetails }: Draft, billed: VoucherParty | undefined, voucherType: string) => {
  const party = billed && withIds(billed);
  // The GST of a credit note depends on its branch. Until a branch is chosen, the party's registration is used.
  const gstBusinessType = getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party });
  return { party, gstBusinessType: gstBusinessType || party?.gstPartyType || '' };
};

export const updateReferenceVoucher = (
  draft: Draft,
  referenceVoucher: ReferenceVoucher,
  voucherType: VoucherTypeKey,
): Draft => ({
  ...draft,
  ...partyAndGstOf(draft, referenceVoucher.party, voucherType),
  referenceVoucher,
  items: [],
  otherCharges: [],
  otherChargesAfterTax: [],
  adjustments: 0,
  // A saved note still has the id of its old bill here, which would be sent instead of the new bill's id.
  refVoucherId: '',
});

export const getItemsForReferenceVoucher = (draft: Draft, voucher: ServerVoucher): Draft => {
  const { id, addedWith } = draft;
  // If the reply to saving the note got lost, the draft has no id, although the bill already lists the note.
  const savedNote = voucher.returns?.find((note) => addedWith && note.addedWith === addedWith);
  const read = {
    ...draft,
    referenceVoucher: mapReferenceVoucher(voucher, id ?? savedNote?.id),
    salesDiscounts: voucher.salesDiscounts ?? [],
  };
  const hasLines = draft.items.length > 0;
  if (hasLines || !draft.voucherDetails.branch || !voucher.iBranchId) return read;

  // The note gets the branch of the bill, because goods have to be returned in the state in which they were billed.
  return { ...read, voucherDetails: { ...draft.voucherDetails, branch: getBranchDataFromVoucher(voucher) } };
};

const noAccount = { refAccountId: '', refPath: '', refAccountName: '', refAccountGroup: '' };

export const addVoucherDetails = (
  draft: Draft,
  voucherDetails: VoucherDetails = {},
  supplierDetails: SupplierDetails | undefined,
  gstBusinessType: string,
): Draft => {
  const accountId = voucherDetails.accountType?.id;
  return {
    ...draft,
    // A saved note still has its old account in these fields, which would be sent instead of the new one.
    ...(accountId && accountId !== draft.refAccountId && noAccount),
    voucherDetails,
    gstBusinessType,
    supplierInvoiceDate: supplierDetails?.supplierInvoiceDate ?? null,
    supplierInvoiceNo: supplierDetails?.supplierInvoiceNo ?? '',
  };
};

/** Takes the party from the bill again, where it may have been corrected since the note was saved. */
const withLines = (draft: Draft, items: VoucherLineItem[]): Draft => {
  const { party, type } = draft.referenceVoucher ?? {};
  return { ...draft, ...(party && type && partyAndGstOf(draft, party, type)), items: renumber(items) };
};

/** Each line of the bill is returned only once. Lines without an `indexNo` are identified by their `serialNo`. */
export const addOrUpdateItem = (draft: Draft, given: VoucherLineItem): Draft => {
  const [line] = normalizeItemsData([withBilledPrice(given, draft.referenceVoucher?.items)]);
  const number = Number(line.indexNo) ? 'indexNo' : 'serialNo';
  const isSame = (stored: VoucherLineItem) => Number(stored[number]) === Number(line[number]);
  const items = draft.items.some(isSame)
    ? draft.items.map((stored) => (isSame(stored) ? toMerged(stored, line) : stored))
    : [...draft.items, line];
  return withLines(draft, items);
};

export const removeItemsFromSelectedList = (draft: Draft, serialNo: Amount): Draft =>
  withLines(
    draft,
    draft.items.filter((line) => Number(line.serialNo) !== Number(serialNo)),
  );
