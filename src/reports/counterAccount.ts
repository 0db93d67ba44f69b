import type { AccountStatementEntry } from '@/parties/types';
import { tellingLeg } from '@/vouchers/model/saved/tellingLeg';

/** The account on the other side of an entry, not one that the same voucher books on this side, such as another payer. */
export const counterAccountOf = ({ transactions = [], isDebit }: AccountStatementEntry, accountId: string): string => {
  const others = transactions.filter(
    ({ refAccountId, debitAmount, creditAmount }) =>
      String(refAccountId) !== String(accountId) && !(isDebit ? debitAmount : creditAmount),
  );
  return tellingLeg(others)?.refAccountName ?? '';
};
