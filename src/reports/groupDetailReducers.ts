import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { emptyGroup } from './accountGroups';
import type { AccountGroupNode } from './types';

declare module '@/services/state' {
  interface AppState {
    /** The group that the user opened last, with everything below it. */
    balanceSheetDetails: AccountGroupNode;
    profitOrLossDetails: AccountGroupNode;
  }
  interface ActionPayloads
    extends PayloadsOf<typeof balanceSheetDetailReducer>, PayloadsOf<typeof profitOrLossDetailReducer> {}
}

const { reports } = ActionTypes;

export const balanceSheetDetailReducer = tableReducer(emptyGroup, {
  [reports.BALANCE_SHEET_DETAILS_SUCCESS]: (_former, group: AccountGroupNode) => group,
});

export const profitOrLossDetailReducer = tableReducer(emptyGroup, {
  [reports.PROFIT_LOSS_DETAILS_SUCCESS]: (_former, group: AccountGroupNode) => group,
});
