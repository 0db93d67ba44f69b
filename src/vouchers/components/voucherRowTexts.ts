import { sumBy, uniq } from 'es-toolkit';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { isOfParty, tellingNames } from '../model/saved/tellingNames';
import { isJournal, isSettlement, type VoucherListTab, type VoucherTypeKey } from '../model/voucherConfigurator';

type Amount = 'billFinalAmount' | 'paidAmount';

/** What a voucher comes to, in the field of its type. */
export type VoucherAmounts = { [Field in Amount]?: number | string };

/** The field that holds what a voucher of the type comes to. */
const amountFieldOf = (voucherType: VoucherTypeKey): Amount =>
  isSettlement(voucherType) ? 'paidAmount' : 'billFinalAmount';

export const amountOf = (voucherType: VoucherTypeKey, voucher: VoucherAmounts): number =>
  Number(voucher[amountFieldOf(voucherType)] ?? 0);

/**
 * What stands above a tab: how much all vouchers of the list come to, how much of that has been paid or used up, or how much
 * is left. A voucher paid in part counts for both.
 */
export const sumOfTab = (voucherType: VoucherTypeKey, { status }: VoucherListTab, vouchers: VoucherListEntry[]) => {
  const total = sumBy(vouchers, (voucher) => amountOf(voucherType, voucher));
  if (!status) return roundOff(total);
  const left = sumBy(vouchers, ({ dueAmount = 0 }) => dueAmount);
  return roundOff(status === 'unpaid' || status === 'unused' ? left : total - left);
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

/** Whose voucher it is: its party or parties, else what money came in or went out for, else the accounts on its other side. */
export const nameOf = (voucherType: VoucherTypeKey, { party, transactions = [] }: VoucherListEntry): string => {
  if (party?.accountName) return party.accountName;
  if (!isSettlement(voucherType) || transactions.some(isOfParty)) return tellingNames(transactions);
  const particulars = transactions.filter((leg) => (voucherType === 'PAYMENT' ? leg.debitAmount : leg.creditAmount));
  return uniq(particulars.map(({ refAccountName }) => refAccountName)).join(', ');
};
