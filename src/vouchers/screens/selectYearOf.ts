import { companiesActions } from '@/company/companiesActions';
import { showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { BaseScreen } from '@/screen/BaseScreen';
import type { AppTask } from '@/services/state';
import { checkDatesBetweenFinancialYear, financialYearOf, financialYearText } from '@/utils/financialYear';

type Telling = Pick<BaseScreen, 'showMessageLoader' | 'hideMessageLoader' | 'endMessageLoader'>;

/**
 * Goes on once the year of a voucher is the selected one, to which the user has to agree: outside of it the voucher would not
 * appear in its list, and be entered once more.
 */
export const selectYearOf =
  (issueDate: string, screen: Telling, goOn: () => void): AppTask =>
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
