import type { Branch, CompanyAccount } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';

type Listed<Row> = Row[] | null | undefined;

export interface BranchPickerRow {
  value: string;
  id: string;
}

/** One row of the ledger account picker. The last row can be an offer to create an account: it only has a `value`. */
export interface AccountPickerRow {
  value: string;
  accountGroupName?: string;
  description?: string;
  iCompanyId?: string;
  id?: string;
  isDefault?: boolean;
  path?: string;
  balance?: number;
}

export const getBranches = (branches: Listed<Branch>): BranchPickerRow[] =>
  (branches ?? []).map(({ name, id }) => ({ value: name, id }));

export const getBranchDetails = (id: string | undefined, branches: Listed<Branch>): Branch | undefined =>
  id ? branches?.find((branch) => branch.id === id) : undefined;

export const getAccountDetails = (
  id: string | undefined,
  accounts: Listed<CompanyAccount>,
): CompanyAccount | undefined => (id ? accounts?.find((account) => account.id === id) : undefined);

/** A field of the account at this index, or an empty text if there is no such account. */
const getAccountProperty = <Row extends object, Field extends keyof Row>(
  index: number,
  accounts: Listed<Row>,
  field: Field,
): NonNullable<Row[Field]> | '' => accounts?.[index]?.[field] ?? '';

export const getAccountId = (index: number, accounts: Listed<{ id?: string }>): string =>
  getAccountProperty(index, accounts, 'id');

export const getAccounts = (accounts: Listed<CompanyAccount>, withAdd = false): AccountPickerRow[] => [
  ...(accounts ?? []).map((account) => ({
    value: account.name,
    accountGroupName: account.accountGroupName ?? '',
    description: account.description ?? '',
    iCompanyId: account.iCompanyId ?? '',
    id: account.id ?? '',
    isDefault: account.isDefault ?? false,
    path: account.path ?? '',
    balance: account.balance ?? 0,
  })),
  ...(withAdd ? [{ value: AppStrings.addAccount }] : []),
];
