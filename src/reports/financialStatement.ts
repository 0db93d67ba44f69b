import { isEqual } from 'es-toolkit';
import type { CompanySettings } from '@/company/types';
import { ActionTypes } from '@/services/ActionTypes';
import { financialPeriod, type TimePeriod } from './timePeriod';

const { companies, voucher } = ActionTypes;

/** The state that the balance sheet, profit and loss, and the trial balance have in common. */
export interface FinancialStatement {
  /** The period that the user has selected. */
  date: TimePeriod;
  /** The period of the last request. Cleared when the figures have to be loaded again. */
  requestedDate?: TimePeriod;
  /** The period that the loaded figures belong to. */
  shownDate?: TimePeriod;
  isLoading: boolean;
  success?: boolean;
}

export const initialStatement = (): FinancialStatement => ({ date: financialPeriod(), isLoading: false });

/** Whether the loaded figures belong to the chosen period. They must not be shown under another one. */
export const hasFigures = ({ date, shownDate }: FinancialStatement): boolean => isEqual(date, shownDate);

// Shared by the reducers of the three statements

export const changeDate = (state: FinancialStatement, chosen: Partial<TimePeriod>): void => {
  state.date = { ...state.date, ...chosen };
  state.requestedDate = undefined;
};

const followFinancialYear = (state: FinancialStatement, { financialYear }: CompanySettings): void =>
  changeDate(state, financialPeriod(financialYear));

/** Handlers for changes in other parts of the app that affect the statements. */
export const outsideChangeHandlers = {
  /** Makes the visible screen load new figures. The old ones stay until then. */
  [voucher.VOUCHERS_CHANGED]: (state: FinancialStatement): void => {
    state.requestedDate = undefined;
  },
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: followFinancialYear,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: followFinancialYear,
};

export const beginLoad = (state: FinancialStatement): void => {
  state.isLoading = true;
  state.requestedDate = state.date;
};

export const storeReport = <Report extends object>(state: Report & FinancialStatement, report: Report): void => {
  Object.assign(state, report, { isLoading: false, success: true, shownDate: state.requestedDate });
};

/** Keeps the figures that were loaded before, and selects their period again. */
export const endFailedLoad = (state: FinancialStatement): void => {
  state.isLoading = false;
  state.success = false;
  if (!state.shownDate) return;
  state.date = state.shownDate;
  state.requestedDate = state.shownDate;
};
