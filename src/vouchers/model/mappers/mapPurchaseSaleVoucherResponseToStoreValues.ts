import { pick, uniqBy } from 'es-toolkit';
import type { CurrentBalanceReply, Party } from '@/parties/types';
import { roundOffCandidates } from '../calculation/roundOffCandidates';
import type { VoucherLineItem } from '../calculation/types';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import type { PurchaseSalesVoucherDraft, ServerVoucher } from '../types';
import { omitUndefined } from '../omitUndefined';
import { applySerialNo, mapItemsToStore } from './mapItemsToStore';
import { getBilledParty } from './mapPartyToStore';
import { getDetailsOfVoucher, isReconciled } from './voucherDetails';

/**
 * Fields that the draft takes from the saved voucher. Must contain every field that is sent when the voucher is saved
 * again, or its value would be lost.
 */
const kept = [
  'additionalDiscount',
  'adjustments',
  'billAmountBeforeTax',
  'billDiscountAmount',
  'billFinalAmount',
  'billItemsPrice',
  'billTaxAmount',
  'branchGSTBusinessType',
  'couponDiscount',
  'createdAt',
  'discountBreakup',
  'documents',
  'dueAmount',
  'exclusiveDiscountSummary',
  'expenseList',
  'groupWiseItemCount',
  'iBranchId',
  'iCompanyId',
  'id',
  'initialIssueDate',
  'internalNotes',
  'isHidden',
  'isTaxFree',
  'issueDate',
  'lineAmountSum',
  'lineItemQtySum',
  'mutualReconcile',
  'narration',
  'otherCharges',
  'otherChargesAfterTax',
  'otherChargesAfterTaxTotal',
  'otherChargesTotal',
  'paidAmount',
  'preparedBy',
  'readLockEnabled',
  'reconcilationInProgress',
  'refAccountGroup',
  'refAccountId',
  'refAccountName',
  'refPath',
  'refVoucherNoIncrementer',
  'selectedBranch',
  'sendReceipt',
  'shippingAddress',
  'status',
  'subType',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'tax',
  'transactions',
  'transportation',
  'type',
  'updateLockEnabled',
  'verifiedBy',
  'voucherList',
  'voucherNo',
  'voucherNoAutoMode',
] as const;

export interface SavedVoucher {
  voucherResponse: ServerVoucher;
  voucherType: string;
  balanceResp?: CurrentBalanceReply;
  parentVoucher?: Partial<PurchaseSalesVoucherDraft>;
  itemList?: Partial<VoucherLineItem>[];
  /** The party's current record; absent if it could not be loaded. */
  presentParty?: Party;
}

/** Converts a saved voucher of one of the six sales and purchase types into the fields of its draft. */
export const mapPurchaseSaleVoucherResponseToStoreValues = ({
  voucherResponse: voucher,
  voucherType,
  balanceResp,
  parentVoucher = {},
  itemList,
  presentParty,
}: SavedVoucher): Partial<PurchaseSalesVoucherDraft> => {
  const voucherDetails = getDetailsOfVoucher(voucher);
  const party = getBilledParty(presentParty, voucher.party, voucher);

  return omitUndefined({
    ...(pick(voucher, kept) as Partial<PurchaseSalesVoucherDraft>),
    voucherDetails,
    party: party && omitUndefined({ ...party, balanceResp, currentBalance: balanceResp?.currentBalance }),
    items: applySerialNo(mapItemsToStore(voucher.itemList, itemList)),
    salesDiscounts: uniqBy(voucher.salesDiscounts ?? [], ({ id, itemgroupId }) => id || itemgroupId),
    hasExclusiveDiscount: voucher.hasExclusiveDiscount === true,
    billLineAmountSum: voucher.lineAmountSum as number | undefined,
    roundOffValue: roundOffCandidates((voucher.billFinalAmount ?? 0) - Number(voucher.adjustments ?? 0)),
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party }),
    parentVoucher,
    reconciled: isReconciled(voucher),
  });
};
