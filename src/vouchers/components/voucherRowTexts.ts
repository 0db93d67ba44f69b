import { sumBy, uniq } from 'es-toolkit';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { isOfParty, mainAccountNames } from '../model/saved/mainAccountNames';
import { isJournal, isSettlement, type VoucherListTab, type VoucherTypeKey } from '../model/voucherConfigurator';

type Amount = 'billFinalAmount' | 'paidAmount';

/** Depending on its type, a voucher has its total in one of these fields. */
export type VoucherAmounts = { [Field in Amount]?: number | string };

const amountFieldOf = (voucherType: VoucherTypeKey): Amount =>
  isSettlement(voucherType) ? 'paidAmount' : 'billFinalAmount';

export const amountOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): number =>
  Number(voucher[amountFieldOf(voucherType)] ?? 0);

/**
 * The sum shown on a tab: the total of its vouchers, only what has been paid or used, or only what is left. A partly
 * paid voucher counts towards both the paid and the unpaid sum.
 */
export const sumOfTab = (voucherType: VoucherTypeKey, { status }: VoucherListTab, vouchers: VoucherListEntry[]) => {
  // Converted estimations and challans are paid with the bill that they were converted to.
  const counted = status ? vouchers.filter((voucher) => voucher.status !== 'converted') : vouchers;
  const total = sumBy(counted, (voucher) => amountOf(voucherType, voucher));
  if (!status) return roundOff(total);
  const left = sumBy(counted, ({ dueAmount = 0 }) => dueAmount);
  return roundOff(status === 'unpaid' || status === 'unused' ? left : total - left);
};

export const amountTextOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): string => {
  const amount = voucher[amountFieldOf(voucherType)];
  if (isSettlement(voucherType)) return `Rs.${convertToCurrency(amount)}`;
  if (isJournal(voucherType)) return amount ? `Rs. ${convertToCurrency(amount)}` : '0';
  return `Rs.${amount ?? 0}`;
};

/** The total for the message with which a voucher is shared. */
export const totalTextOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): string =>
  `Rs.${convertToCurrency(voucher[amountFieldOf(voucherType)])}`;

/**
 * The name shown for a voucher: its parties, if it has any. Otherwise a receipt or payment shows the accounts that it
 * was for, and other vouchers show one of their accounts.
 */
export const nameOf = (voucherType: VoucherTypeKey, { party, transactions = [] }: VoucherListEntry): string => {
  if (party?.accountName) return party.accountName;
  if (!isSettlement(voucherType) || transactions.some(isOfParty)) return mainAccountNames(transactions);
  const particulars = transactions.filter((leg) => (voucherType === 'PAYMENT' ? leg.debitAmount : leg.creditAmount));
  return uniq(particulars.map(({ refAccountName }) => refAccountName)).join(', ');
};
