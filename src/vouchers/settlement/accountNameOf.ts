import type { CompanyAccount } from '@/company/types';
import type { AccountTypeRef } from '../model/types';

/** A party's ledger account is shown under the name of the party. */
export const accountNameOf = ({ name = '', business }: AccountTypeRef & Pick<CompanyAccount, 'business'>): string =>
  business?.name ?? name;
