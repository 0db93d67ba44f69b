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

/** The party as the bill names it, and the GST registration that applies to the note. */
const partyAndGstOf = ({ voucherDetails }: Draft, billed: VoucherParty | undefined, voucherType: string) => {
  const party = billed && withIds(billed);
  // A credit note gives back the GST of its branch. Until there is one, the party's registration is used.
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
  // When the note is sent, the id that it was saved with would take precedence over the new choice.
  refVoucherId: '',
});

export const getItemsForReferenceVoucher = (
  draft: Draft,
  voucher: ServerVoucher,
  voucherType: VoucherTypeKey,
): Draft => {
  const { id, addedWith } = draft;
  // The note may have been saved although the reply with its id got lost.
  const savedNote = voucher.returns?.find((note) => addedWith && note.addedWith === addedWith);
  const read = {
    ...draft,
    referenceVoucher: mapReferenceVoucher(voucher, id ?? savedNote?.id),
    salesDiscounts: voucher.salesDiscounts ?? [],
  };
  const hasLines = draft.items.length > 0;
  if (hasLines || !draft.voucherDetails.branch || !voucher.iBranchId) return read;

  // The note gets the branch of the bill: a branch in another state would give back a different GST.
  const voucherDetails = { ...draft.voucherDetails, branch: getBranchDataFromVoucher(voucher) };
  const gstBusinessType = getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party: draft.party });
  return { ...read, voucherDetails, gstBusinessType: gstBusinessType || draft.gstBusinessType };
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
    // When the note is sent, the account that it was saved with would take precedence over the new choice.
    ...(accountId && accountId !== draft.refAccountId && noAccount),
    voucherDetails,
    gstBusinessType,
    supplierInvoiceDate: supplierDetails?.supplierInvoiceDate ?? null,
    supplierInvoiceNo: supplierDetails?.supplierInvoiceNo ?? '',
  };
};

/** Each line of the bill is returned only once. Lines without an `indexNo` are identified by their `serialNo`. */
export const addOrUpdateItem = (draft: Draft, given: VoucherLineItem): Draft => {
  const [line] = normalizeItemsData([withBilledPrice(given, draft.referenceVoucher?.items)]);
  const number = Number(line.indexNo) ? 'indexNo' : 'serialNo';
  const isSame = (stored: VoucherLineItem) => Number(stored[number]) === Number(line[number]);
  const items = draft.items.some(isSame)
    ? draft.items.map((stored) => (isSame(stored) ? toMerged(stored, line) : stored))
    : [...draft.items, line];
  const { party, type } = draft.referenceVoucher ?? {};
  // The party in the bill may have been corrected since.
  return { ...draft, ...(party && type && partyAndGstOf(draft, party, type)), items: renumber(items) };
};

export const removeItemsFromSelectedList = (draft: Draft, serialNo: Amount): Draft => ({
  ...draft,
  items: renumber(draft.items.filter((line) => Number(line.serialNo) !== Number(serialNo))),
});
