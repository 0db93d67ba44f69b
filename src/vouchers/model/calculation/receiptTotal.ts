import type { Amount } from './types';

/** The total of the settled vouchers: debits minus credits for a receipt, credits minus debits for a payment. */
export const getRPCalculatedTotalAmount = (
  voucherType: string,
  vouchers: { amount: Amount; isDebit?: boolean }[],
): number | undefined => {
  const total = vouchers.reduce((sum, { amount, isDebit }) => {
    if (typeof isDebit !== 'boolean') return sum;
    return isDebit ? sum + Number(amount) : sum - Number(amount);
  }, 0);
  if (voucherType === 'receipt') return total;
  return voucherType === 'payment' ? 0 - total : undefined;
};
