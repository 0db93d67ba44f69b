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
import { asBilled } from '../returns/returnedLines';

// The changes of a credit or debit note being composed. Each returns a new draft.

type Draft = CreditDebitNoteVoucherDraft;

/** The party as a bill names it, and whose registration decides on the GST. */
const billedTo = ({ voucherDetails }: Draft, billed: VoucherParty | undefined, voucherType: string) => {
  const party = billed && withIds(billed);
  // A credit note takes back the GST of the branch; only before it has one, the party's type serves.
  const gstBusinessType = getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party });
  return { party, gstBusinessType: gstBusinessType || party?.gstPartyType || '' };
};

export const updateReferenceVoucher = (
  draft: Draft,
  referenceVoucher: ReferenceVoucher,
  voucherType: VoucherTypeKey,
): Draft => ({
  ...draft,
  ...billedTo(draft, referenceVoucher.party, voucherType),
  referenceVoucher,
  items: [],
  otherCharges: [],
  otherChargesAfterTax: [],
  adjustments: 0,
  // The id that a saved note has kept would win over the new choice.
  refVoucherId: '',
});

export const getItemsForReferenceVoucher = (
  draft: Draft,
  voucher: ServerVoucher,
  voucherType: VoucherTypeKey,
): Draft => {
  const { id, addedWith } = draft;
  // The note may be stored, though its answer got lost and its id with it.
  const unheard = voucher.returns?.find((note) => addedWith && note.addedWith === addedWith);
  const read = {
    ...draft,
    referenceVoucher: mapReferenceVoucher(voucher, id ?? unheard?.id),
    salesDiscounts: voucher.salesDiscounts ?? [],
  };
  const isBegun = draft.items.length > 0;
  if (isBegun || !draft.voucherDetails.branch || !voucher.iBranchId) return read;

  // The note is written where the bill was: a branch in another state would give back another GST than was billed.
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
    // The account that a saved note has kept would win over another choice.
    ...(accountId && accountId !== draft.refAccountId && noAccount),
    voucherDetails,
    gstBusinessType,
    supplierInvoiceDate: supplierDetails?.supplierInvoiceDate ?? null,
    supplierInvoiceNo: supplierDetails?.supplierInvoiceNo ?? '',
  };
};

/** A line of the reference voucher is returned once. Lines that do not know theirs are told apart by their own number. */
export const addOrUpdateItem = (draft: Draft, given: VoucherLineItem): Draft => {
  const [line] = normalizeItemsData([asBilled(given, draft.referenceVoucher?.items)]);
  const number = Number(line.indexNo) ? 'indexNo' : 'serialNo';
  const isSame = (stored: VoucherLineItem) => Number(stored[number]) === Number(line[number]);
  const items = draft.items.some(isSame)
    ? draft.items.map((stored) => (isSame(stored) ? toMerged(stored, line) : stored))
    : [...draft.items, line];
  const { party, type } = draft.referenceVoucher ?? {};
  // The bill may have been corrected since.
  return { ...draft, ...(party && type && billedTo(draft, party, type)), items: renumber(items) };
};

export const removeItemsFromSelectedList = (draft: Draft, serialNo: Amount): Draft => ({
  ...draft,
  items: renumber(draft.items.filter((line) => Number(line.serialNo) !== Number(serialNo))),
});
