import { isEqual } from 'es-toolkit';
import type { CompanySettings } from '@/company/types';
import { ActionTypes } from '@/services/ActionTypes';
import { financialPeriod, type TimePeriod } from './timePeriod';

const { companies, voucher } = ActionTypes;

/** What the slices of the three financial statements have in common. */
export interface FinancialStatement {
  /** As it was chosen last. */
  date: TimePeriod;
  /** The one asked for last; none while `date` is still to be asked for, be it once more. */
  askedDate?: TimePeriod;
  /** The one that the figures are of. */
  shownDate?: TimePeriod;
  isLoading: boolean;
  success?: boolean;
}

export const firstPeriod = (): FinancialStatement => ({ date: financialPeriod(), isLoading: false });

/** Figures of one period must not stand under the name of another. */
export const hasFigures = ({ date, shownDate }: FinancialStatement): boolean => isEqual(date, shownDate);

// The changes that the three reducers share

export const changeDate = (state: FinancialStatement, chosen: Partial<TimePeriod>): void => {
  state.date = { ...state.date, ...chosen };
  state.askedDate = undefined;
};

const followFinancialYear = (state: FinancialStatement, { financialYear }: CompanySettings): void =>
  changeDate(state, financialPeriod(financialYear));

/** What happens outside the statements. */
export const followBooks = {
  /** The figures stay until new ones are there. */
  [voucher.VOUCHERS_CHANGED]: (state: FinancialStatement): void => {
    state.askedDate = undefined;
  },
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: followFinancialYear,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: followFinancialYear,
};

export const beginLoad = (state: FinancialStatement): void => {
  state.isLoading = true;
  state.askedDate = state.date;
};

export const takeReport = <Report extends object>(state: Report & FinancialStatement, report: Report): void => {
  Object.assign(state, report, { isLoading: false, success: true, shownDate: state.askedDate });
};

/** The figures stay, and with them their period. */
export const endFailedLoad = (state: FinancialStatement): void => {
  state.isLoading = false;
  state.success = false;
  if (!state.shownDate) return;
  state.date = state.shownDate;
  state.askedDate = state.shownDate;
};
