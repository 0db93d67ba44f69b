import { isEqual, toMerged } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import { roundOffTo } from '../calculation/roundOffCandidates';
import type { Amount, VoucherLineItem } from '../calculation/types';
import { deriveTotals } from './deriveTotals';
import { getGSTBusinessTypeForVoucher } from './gstBusinessType';
import { countItems, normalizeItemsData } from './lineSelection';
import { withIds } from '../mappers/mapPartyToStore';
import { mapReferenceVoucher } from '../mappers/mapReferenceVoucher';
import { getBranchDataFromVoucher } from '../mappers/voucherDetails';
import type {
  CreditDebitNoteVoucherDraft,
  ReferenceVoucher,
  ServerVoucher,
  SupplierDetails,
  VoucherDetails,
} from '../types';
import type { VoucherTypeKey } from '../voucherConfigurator';
import { renumber } from './purchaseSalesDraftState';

// The changes of a credit or debit note being composed. Each returns a new draft.

type Draft = CreditDebitNoteVoucherDraft;

export const updateReferenceVoucher = (
  draft: Draft,
  referenceVoucher: ReferenceVoucher,
  voucherType: VoucherTypeKey,
): Draft => {
  const party = referenceVoucher.party && withIds(referenceVoucher.party);
  const { voucherDetails } = draft;
  return {
    ...draft,
    referenceVoucher,
    party,
    // A credit note takes back the GST of the branch; only before it has one, the party's type serves.
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party }) || party?.gstPartyType || '',
    items: [],
    adjustments: 0,
    // The id that a saved note has kept would win over the new choice.
    refVoucherId: '',
  };
};

export const getItemsForReferenceVoucher = (
  draft: Draft,
  voucher: ServerVoucher,
  voucherType: VoucherTypeKey,
): Draft => {
  const read = {
    ...draft,
    referenceVoucher: mapReferenceVoucher(voucher),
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

const returnedIn = ({ items }: Draft) => items.map(({ id, qty, lineAmount }) => [id, Number(qty), lineAmount]);

/**
 * Brings the totals in step with an edit of the draft. The note that gives back the last of a bill takes what is left of
 * the bill's round-off, so that all its notes together give back what was billed. The others are not rounded off; a saved
 * one keeps its total as long as it returns the same.
 */
export const withTotals = (edited: Draft, draftBefore: Draft): Draft => {
  const draft = { ...edited, ...deriveTotals(edited) };
  if (isEqual(returnedIn(draft), returnedIn(draftBefore))) return draft;
  const left = draft.referenceVoucher?.left;
  const returned = countItems(draft.items);
  const returnsLast = left && Object.entries(left.quantities).every(([item, qty]) => (returned[item] ?? 0) === qty);
  const exact = roundOff(draft.billFinalAmount - draft.adjustments);
  const adjustments = returnsLast ? roundOffTo(left.amount, exact, left.notes) : 0;
  return { ...draft, ...deriveTotals({ ...draft, adjustments }), adjustments };
};

/** A line of the reference voucher is returned once. Lines that do not know theirs are told apart by their own number. */
export const addOrUpdateItem = (draft: Draft, given: VoucherLineItem): Draft => {
  const [line] = normalizeItemsData([given]);
  const number = Number(line.indexNo) ? 'indexNo' : 'serialNo';
  const isSame = (stored: VoucherLineItem) => Number(stored[number]) === Number(line[number]);
  const items = draft.items.some(isSame)
    ? draft.items.map((stored) => (isSame(stored) ? toMerged(stored, line) : stored))
    : [...draft.items, line];
  return { ...draft, items: renumber(items) };
};

export const removeItemsFromSelectedList = (draft: Draft, serialNo: Amount): Draft => ({
  ...draft,
  items: renumber(draft.items.filter((line) => Number(line.serialNo) !== Number(serialNo))),
});
