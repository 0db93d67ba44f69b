import type { AppState } from '@/services/state';

/** The selected company's name, from the company list once that has loaded. */
export const selectedCompanyName = ({ companyLogin }: AppState): string =>
  companyLogin.companiesList.find(({ id }) => id === companyLogin.selectedCompanyId)?.name ??
  companyLogin.selectedCompanyName;
