import type { AccountStatementEntry } from '@/parties/types';
import { tellingLeg } from '@/vouchers/model/saved/tellingLeg';

/** The account on the other side of an entry. */
export const counterAccountOf = ({ transactions = [] }: AccountStatementEntry, accountId: string): string =>
  tellingLeg(transactions.filter(({ refAccountId }) => String(refAccountId) !== String(accountId)))?.refAccountName ??
  '';
