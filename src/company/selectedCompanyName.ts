import type { AppState } from '@/services/state';

/** The name of the company that the user picked: as the list has it, once that has come. */
export const selectedCompanyName = ({ companyLogin }: AppState): string =>
  companyLogin.companiesList.find(({ id }) => id === companyLogin.selectedCompanyId)?.name ??
  companyLogin.selectedCompanyName;
