import type { Branch, CompanyAccount } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';

type Listed<Row> = Row[] | null | undefined;

export interface BranchPickerRow {
  value: string;
  id: string;
}

/** One row of the picker of ledger accounts; the last one may offer to create an account and has a `value` only. */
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

/** A field of the account at this index, or an empty text. Screens preselect the first account for a voucher type. */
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
