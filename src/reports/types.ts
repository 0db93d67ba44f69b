import type { AccountStatementEntry, BalanceSummary } from '@/parties/types';

/** An account group of the balance sheet or of profit and loss, or an account in one. */
export interface AccountGroupNode {
  id: string;
  /** Empty if this is an account. */
  accountGroup: string;
  /** Identifies the group, and stays the same after a reload. */
  path: string;
  /** The entries of a group, or the name of an account. */
  secondary: AccountGroupNode[] | string;
  totalValue: number;
  totalCredit: number;
  totalDebit: number;
}

export interface BalanceSheetReport {
  liabilities: AccountGroupNode[];
  assets: AccountGroupNode[];
  totalLiabilities: number;
  totalAssets: number;
  openingBalanceDiff: number;
}

export interface ProfitLossReport {
  directExpenses: AccountGroupNode[];
  indirectExpenses: AccountGroupNode[];
  directRevenues: AccountGroupNode[];
  indirectRevenues: AccountGroupNode[];
  directExpensesTotal: number;
  indirectExpensesTotal: number;
  directRevenuesTotal: number;
  indirectRevenuesTotal: number;
  netProfitOrLoss: AccountGroupNode;
}

interface Totals {
  totalDebit: number;
  totalCredit: number;
}

/** An account or a group within another group. Part of the trial balance. */
interface TrialBalanceEntry {
  isAccount: boolean;
  account?: { name: string; accountId: string };
  accountGroup: string;
  path: string;
  secondary: TrialBalanceEntry[];
  debitAmount: number;
  creditAmount: number;
}

export interface TrialBalanceGroup extends Totals {
  id: string;
  accountGroup: string;
  path: string;
  secondary: TrialBalanceEntry[];
}

export interface TrialBalanceReport extends Totals {
  transactions: TrialBalanceGroup[];
  /** The opening credit balances minus the opening debit balances. */
  openingBalanceDiff: number;
}

/** Like `TrialBalanceEntry`, but from the endpoint that returns the rows of a single group. */
export interface TrialGroupRow extends Totals {
  id: string;
  isAccount: boolean;
  accountGroup: string;
  account?: { id: string; name: string };
  path: string;
  isEmpty?: boolean;
}

export interface TrialGroupRows extends Totals {
  transactions: TrialGroupRow[];
}

export interface MonthBalance {
  id: string;
  month: { name: string };
  debit: number;
  credit: number;
  closingBalance: number;
}

/** An account month by month. A credit balance is negative. */
export interface AccountYearBreakup extends Totals {
  openingBalance: number;
  closingBalance: number;
  months: MonthBalance[];
}

export interface DayBookEntry {
  /** The voucher's id. Without one the entry can't be opened. */
  _id?: string;
  issueDate: string;
  party?: { accountName: string };
  type: string;
  voucherNo: string;
  debit: number;
  credit: number;
}

export interface DayBookPage {
  data: Totals & { accountStatement: DayBookEntry[] };
  totalPages: number;
}

export interface LedgerWiseEntry extends Totals {
  account: { id: string; name: string; aliasName: string };
  partyProfile?: { city: string; state: string };
}

export interface LedgerWisePage {
  data: Totals & { transactions: LedgerWiseEntry[] };
  totalPages: number;
}

export interface AccountStatementPage {
  data: {
    statement: AccountStatementEntry[];
    openingBalanceSummary: BalanceSummary;
    closingBalanceSummary: BalanceSummary;
  };
  totalPages: number;
}
