import type { AccountStatementEntry } from '@/parties/types';
import { tellingNames } from '@/vouchers/model/saved/tellingNames';

/** The accounts on the other side of an entry, not one that the same voucher books on this side, such as another payer. */
export const counterAccountOf = ({ transactions = [], isDebit }: AccountStatementEntry, accountId: string): string => {
  return tellingNames(
    transactions.filter(
      ({ refAccountId, debitAmount, creditAmount }) =>
        String(refAccountId) !== String(accountId) && !(isDebit ? debitAmount : creditAmount),
    ),
  );
};
