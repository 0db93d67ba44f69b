import { createSelector } from '@reduxjs/toolkit';
import { groupBy } from 'es-toolkit';
import { itemsActions } from '@/items/itemsActions';
import type { ItemMonthRow, ItemStatementRow } from '@/items/types';
import type { AccountStatementEntry } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import type { PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import { getDisplayFormat } from '@/utils/dates';
import { reportsActions } from './reportsActions';
import type { DayBookEntry, LedgerWiseEntry } from './types';

const NO_ROWS: readonly never[] = [];

/** The day book consists of headings with the day, each followed by the vouchers of that day. */
export type DayBookRow = { day: string } | DayBookEntry;

/** Groups all loaded vouchers by day, since a later page may add some to a day already listed. */
const dayBookRows = createSelector(
  ({ dayBook }: AppState) => dayBook.accountStatement,
  (entries): DayBookRow[] => {
    const days = groupBy(entries, ({ issueDate }) => getDisplayFormat(issueDate));
    return Object.entries(days).flatMap(([day, ofDay]) => [{ day }, ...ofDay]);
  },
);

export const dayBookPages: PageSource<DayBookRow> = {
  load: reportsActions.fetchDayBookReport,
  pagesOf: (state) => ({ ...state.dayBook, rows: dayBookRows(state) }),
};

export const allAccountsPages: PageSource<LedgerWiseEntry> = {
  load: reportsActions.fetchAllAccountsReport,
  pagesOf: ({ allAccountsReports }) => ({ ...allAccountsReports, rows: allAccountsReports.transactions }),
};

export const statementPages: PageSource<AccountStatementEntry, { accountId: string; statementType: string }> = {
  load: reportsActions.fetchAccountStatementList,
  pagesOf: ({ accountStatementReport }) => ({ ...accountStatementReport, rows: accountStatementReport.statement }),
};

interface OfItem {
  itemId: number | string;
}

/** Lists the stock movements of an item. */
export const itemStatementPages: PageSource<ItemStatementRow, OfItem> = {
  load: itemsActions.getItemStatement,
  pagesOf: ({ items: { itemStatement } }) => ({ ...itemStatement, rows: itemStatement.data?.statement ?? NO_ROWS }),
};

/** The same movements, summed up by month. */
export const itemMonthPages: PageSource<ItemMonthRow, OfItem> = {
  load: (options) => itemsActions.getItemStatement({ ...options, type: AppStrings.monthly }),
  pagesOf: ({ items: { itemStatement } }) => ({
    loadedBy: itemStatement.loadedBy,
    rows: itemStatement.monthly ?? NO_ROWS,
    totalPages: 1,
  }),
};
