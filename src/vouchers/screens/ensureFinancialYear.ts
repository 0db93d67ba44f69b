import { companiesActions } from '@/company/companiesActions';
import { showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { BaseScreen } from '@/screen/BaseScreen';
import type { AppTask } from '@/services/state';
import { checkDatesBetweenFinancialYear, financialYearOf, financialYearText } from '@/utils/financialYear';

type ScreenWithLoader = Pick<BaseScreen, 'showMessageLoader' | 'hideMessageLoader' | 'endMessageLoader'>;

/**
 * Calls `goOn` once the voucher's date is in the selected financial year. If it isn't, asks the user to change the
 * year: otherwise the list wouldn't show the voucher, and the user might enter it again.
 */
export const ensureFinancialYear =
  (issueDate: string, screen: ScreenWithLoader, goOn: () => void): AppTask =>
  (dispatch, getState) => {
    if (checkDatesBetweenFinancialYear(issueDate, getState().companies.companySettings.financialYear)) return goOn();
    const financialYear = financialYearOf(issueDate);
    const change = async () => {
      screen.showMessageLoader();
      const { failure } = await dispatch(companiesActions.changeFinancialYear({ financialYear }));
      if (failure !== undefined) return screen.endMessageLoader(failure);
      screen.hideMessageLoader();
      goOn();
    };
    const question = `${ErrorTexts.plzCheckIssueDate}. Change the year to ${financialYearText(financialYear)}?`;
    showAlert(AppStrings.financialYear, question, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: () => void change() },
    ]);
  };
