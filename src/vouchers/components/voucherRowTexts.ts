import { sumBy } from 'es-toolkit';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { tellingNames } from '../model/saved/tellingNames';
import { isJournal, isSettlement, type VoucherListTab, type VoucherTypeKey } from '../model/voucherConfigurator';

type Amount = 'billFinalAmount' | 'paidAmount' | 'debitTotalAmount';

/** What a voucher comes to, in the field of its type. */
export type VoucherAmounts = { [Field in Amount]?: number | string };

/** The field that holds what a voucher of the type comes to. */
const amountFieldOf = (voucherType: VoucherTypeKey): Amount => {
  if (isSettlement(voucherType)) return 'paidAmount';
  return isJournal(voucherType) ? 'debitTotalAmount' : 'billFinalAmount';
};

export const amountOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): number =>
  Number(voucher[amountFieldOf(voucherType)] ?? 0);

/** What the vouchers of a tab come to. Of those not paid or used up yet, what is left counts. */
export const sumOfTab = (voucherType: VoucherTypeKey, { status }: VoucherListTab, vouchers: VoucherListEntry[]) => {
  const isOpen = status === 'unpaid' || status === 'unused';
  const field = isOpen ? 'dueAmount' : amountFieldOf(voucherType);
  return roundOff(sumBy(vouchers, (voucher) => Number(voucher[field] ?? 0)));
};

export const amountTextOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): string => {
  const amount = voucher[amountFieldOf(voucherType)];
  if (isSettlement(voucherType)) return `Rs.${convertToCurrency(amount)}`;
  if (isJournal(voucherType)) return amount ? `Rs. ${convertToCurrency(amount)}` : '0';
  return `Rs.${amount ?? 0}`;
};

/** The same for a customer to read. */
export const totalTextOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): string =>
  `Rs.${convertToCurrency(voucher[amountFieldOf(voucherType)])}`;

/** Whose voucher it is: its party, else the accounts on its other side. */
export const nameOf = ({ party, transactions = [] }: VoucherListEntry): string =>
  party?.accountName || tellingNames(transactions);
