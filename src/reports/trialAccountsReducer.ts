import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { TrialBalanceGroup, TrialBalanceReport, TrialGroupRows } from './types';

/** The rows that have been loaded for each group of the trial balance. The key is the path of the group. */
export type TrialAccounts = Record<string, TrialGroupRows>;

declare module '@/services/state' {
  interface AppState {
    trialAccounts: TrialAccounts;
  }
  interface ActionPayloads extends PayloadsOf<typeof trialAccountsReducer> {}
}

const { reports } = ActionTypes;

const rowsOf = ({ secondary, totalDebit, totalCredit }: TrialBalanceGroup): TrialGroupRows => ({
  totalDebit,
  totalCredit,
  transactions: secondary.map(
    ({ isAccount, account, accountGroup, path, secondary: entries, debitAmount, creditAmount }) => ({
      id: account?.accountId ?? path,
      isAccount,
      account: account && { id: account.accountId, name: account.name },
      accountGroup,
      path,
      totalDebit: debitAmount,
      totalCredit: creditAmount,
      isEmpty: !isAccount && entries.length === 0,
    }),
  ),
});

export const trialAccountsReducer = tableReducer({} as TrialAccounts, {
  // The report includes the rows of its own groups. For groups within those, rows are loaded when the user opens them.
  [reports.TRIAL_BALANCE_LIST_SUCCESS]: (_former, { transactions }: TrialBalanceReport) =>
    Object.fromEntries(transactions.map((group) => [group.path, rowsOf(group)])),
  [reports.TRIAL_BALANCE_ACCOUNT_SUCCESS]: (state, { path, rows }: { path: string; rows: TrialGroupRows }) => {
    state[path] = rows;
  },
});
