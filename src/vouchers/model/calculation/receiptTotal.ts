import type { Amount } from './types';

/** What settled vouchers come to: debits less credits for a receipt, the reverse for a payment. */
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
