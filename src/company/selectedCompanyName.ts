import type { AppState } from '@/services/state';

/** Prefers the name from the company list, which may be more recent than the stored one. */
export const selectedCompanyName = ({ companyLogin }: AppState): string =>
  companyLogin.companiesList.find(({ id }) => id === companyLogin.selectedCompanyId)?.name ??
  companyLogin.selectedCompanyName;
