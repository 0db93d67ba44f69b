import type { StatementPeriod } from '@/parties/partiesReducer';
import { partyActions } from '@/parties/partyActions';
import type { PageSource } from '@/services/paging';
import type { DateInput } from '@/utils/dates';
import type { DateRange } from '@/utils/timeFilter';
import { entriesWithSides, type EntryWithSide } from './runningBalances';
import { datesOf } from './statementPeriod';

export interface OwnStatement {
  /** The id of the party's ledger account. */
  businessId?: string;
  filter: StatementPeriod;
  financialYear: DateRange<DateInput>;
}

/** The statement of a party in the company's own books. */
export const ownStatementPages: PageSource<EntryWithSide, OwnStatement> = {
  load: ({ filter, financialYear, ...options }) =>
    partyActions.getAccountStatementForParty({ ...options, ...datesOf(filter, financialYear) }),
  pagesOf: (state) => ({ ...state.parties.statement, rows: entriesWithSides(state) }),
};
