import { ActionTypes } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import { financialStatementActions } from './financialStatementActions';
import { ledgerReportActions } from './ledgerReportActions';
import type { ReportsFilter } from './reportsFilterReducer';

const { reports } = ActionTypes;

export const reportsActions = {
  ...financialStatementActions,
  ...ledgerReportActions,

  /** Calls `reload` once the new values are in the state. */
  applyFilter:
    (values: Partial<ReportsFilter>, reload?: () => void): AppTask =>
    (dispatch) => {
      dispatch({ type: reports.SET_REPORT_FILTER_VALUES, payload: { ...values } });
      reload?.();
    },

  /** Clears the filter. The period is then the company's financial year. */
  resetFilter:
    (reload?: () => void): AppTask =>
    (dispatch, getState) => {
      dispatch({ type: reports.RESET_REPORT_FILTER_VALUES, payload: getState().companies.companySettings });
      reload?.();
    },
};
