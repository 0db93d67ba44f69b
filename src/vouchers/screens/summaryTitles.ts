import { upperFirst } from 'es-toolkit';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { ServerVoucher } from '../model/types';
import { getCombinedVoucherParentType, type VoucherTypeKey } from '../model/voucherConfigurator';

const titles: Record<VoucherTypeKey, [ofNew: string, ofSaved: string]> = {
  SALES: [AppStrings.addSalesVouchers, AppStrings.navSalesVoucher],
  SCHALLAN: [AppStrings.salesChallanVouchers, AppStrings.navSalesChallanVoucher],
  SESTIMATION: [AppStrings.salesEstimationVouchers, AppStrings.navSalesEstimationVoucher],
  PURCHASE: [AppStrings.addPurchaseVouchers, AppStrings.navPurchaseVoucher],
  PCHALLAN: [AppStrings.purchaseChallanVouchers, AppStrings.navPurchaseChallanVoucher],
  PESTIMATION: [AppStrings.purchaseEstimationVouchers, AppStrings.navPurchaseEstimationVoucher],
  CREDIT_NOTE: [AppStrings.navAddCreditNote, AppStrings.navCreditNoteVoucher],
  DEBIT_NOTE: [AppStrings.navAddDebitNote, AppStrings.navDebitNoteVoucher],
  RECEIPT: [AppStrings.navAddReceipt, AppStrings.navReceiptVoucher],
  PAYMENT: [AppStrings.navAddPayment, AppStrings.navPaymentVoucher],
  JOURNAL: [AppStrings.navAddJournal, `${AppStrings.navJournalVoucher} `],
};

/** The title of a saved voucher comes in two parts, so that a narrow header shortens the name but not the number. */
export const summaryTitle = (
  voucherType: VoucherTypeKey,
  mode: ValueOf<'VOUCHER_DETAIL_MODE'>,
  voucherNo = '',
): [title: string, number?: string] => {
  const { VIEW, COMBINE } = AppConstants.VOUCHER_DETAIL_MODE;
  if (mode === COMBINE) return [`Create ${upperFirst(voucherType.toLowerCase())} Voucher`];
  const [ofNew, ofSaved] = titles[voucherType];
  if (mode !== VIEW) return [ofNew];
  const end = ofSaved.lastIndexOf(' ');
  return [ofSaved.slice(0, end), ofSaved.slice(end) + voucherNo];
};

/** The title above lines that come from estimations or challans, such as "Sestimation linked to Sales Voucher". */
export const linkedTitle = ([{ type }]: Pick<ServerVoucher, 'type'>[]): string =>
  `${upperFirst(type)} ${AppStrings.linkedTo} ${upperFirst(getCombinedVoucherParentType(type) ?? '')} Voucher`;
