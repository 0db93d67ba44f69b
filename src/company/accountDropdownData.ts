import type { AccountGroup, CompanyAccount } from './types';

/** The account groups as a drop-down lists them. */
export const genrateUnderGroupDataFromAccountGroups = (groups?: readonly AccountGroup[] | null): { value: string }[] =>
  (groups ?? []).map(({ name }) => ({ value: name }));

/** The accounts as a drop-down lists them. */
export const genrateSelectAccountData = <Account extends Pick<CompanyAccount, 'name'>>(
  accounts?: readonly Account[] | null,
): (Account & { value: string })[] => (accounts ?? []).map((account) => ({ ...account, value: account.name }));
