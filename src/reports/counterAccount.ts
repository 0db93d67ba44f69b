import type { AccountStatementEntry } from '@/parties/types';
import { mainAccountNames } from '@/vouchers/model/saved/mainAccountNames';

/**
 * Names the parties on the other side of an entry, or one other account there if no party is involved. Leaves out
 * accounts that the voucher books on the same side, such as a second payer.
 */
export const counterAccountOf = ({ transactions = [], isDebit }: AccountStatementEntry, accountId: string): string => {
  return mainAccountNames(
    transactions.filter(
      ({ refAccountId, debitAmount, creditAmount }) =>
        String(refAccountId) !== String(accountId) && !(isDebit ? debitAmount : creditAmount),
    ),
  );
};
