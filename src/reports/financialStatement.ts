import { isEqual } from 'es-toolkit';
import type { CompanySettings } from '@/company/types';
import { ActionTypes } from '@/services/ActionTypes';
import { financialPeriod, type TimePeriod } from './timePeriod';

const { companies, voucher } = ActionTypes;

/** What the slices of the three financial statements have in common. */
export interface FinancialStatement {
  /** The period chosen last. */
  date: TimePeriod;
  /** The period requested last. Absent when `date` has to be requested, for the first time or again. */
  requestedDate?: TimePeriod;
  /** The period of the loaded figures. */
  shownDate?: TimePeriod;
  isLoading: boolean;
  success?: boolean;
}

export const initialStatement = (): FinancialStatement => ({ date: financialPeriod(), isLoading: false });

/** Whether the loaded figures belong to the chosen period. They must not be shown under another one. */
export const hasFigures = ({ date, shownDate }: FinancialStatement): boolean => isEqual(date, shownDate);

// The changes that the three reducers share

export const changeDate = (state: FinancialStatement, chosen: Partial<TimePeriod>): void => {
  state.date = { ...state.date, ...chosen };
  state.requestedDate = undefined;
};

const followFinancialYear = (state: FinancialStatement, { financialYear }: CompanySettings): void =>
  changeDate(state, financialPeriod(financialYear));

/** Changes made elsewhere that affect the statements. */
export const outsideChangeHandlers = {
  /** The old figures stay until new ones have loaded. */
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

/** The loaded figures stay, so the period goes back to theirs. */
export const endFailedLoad = (state: FinancialStatement): void => {
  state.isLoading = false;
  state.success = false;
  if (!state.shownDate) return;
  state.date = state.shownDate;
  state.requestedDate = state.shownDate;
};
