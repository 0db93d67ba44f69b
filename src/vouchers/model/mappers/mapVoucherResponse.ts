import type {
  CreditDebitNoteVoucherDraft,
  JournalVoucherDraft,
  PurchaseSalesVoucherDraft,
  ReceiptPaymentVoucherDraft,
  ServerVoucher,
} from '../types';
import { isCreditDebitVoucher, isJournal, isSettlement, isTypeOfPurchaseOrSale } from '../voucherConfigurator';
import { mapJournalVoucherResponseToStoreValues } from './mapJournalVoucherResponseToStoreValues';
import {
  mapPurchaseSaleVoucherResponseToStoreValues,
  type SavedVoucher,
} from './mapPurchaseSaleVoucherResponseToStoreValues';
import { mapReceiptPaymentVoucherToStoreValues } from './mapReceiptPaymentVoucherToStoreValues';
import { mapVoucherResponseToStoreValues } from './mapVoucherResponseToStoreValues';

export type MappedVoucher =
  | Partial<PurchaseSalesVoucherDraft>
  | Partial<CreditDebitNoteVoucherDraft>
  | Partial<ReceiptPaymentVoucherDraft>
  | Partial<JournalVoucherDraft>
  | ServerVoucher;

/** Converts a saved voucher into the fields of the draft for its type. */
export const mapVoucherResponse = (saved: SavedVoucher): MappedVoucher => {
  const { voucherResponse, voucherType, balanceResp } = saved;
  if (isTypeOfPurchaseOrSale(voucherType.toUpperCase())) return mapPurchaseSaleVoucherResponseToStoreValues(saved);
  if (isCreditDebitVoucher(voucherType)) return mapVoucherResponseToStoreValues(voucherResponse, balanceResp);
  if (isSettlement(voucherType)) return mapReceiptPaymentVoucherToStoreValues(voucherResponse, balanceResp);
  if (isJournal(voucherType)) return mapJournalVoucherResponseToStoreValues(voucherResponse);
  return voucherResponse;
};
