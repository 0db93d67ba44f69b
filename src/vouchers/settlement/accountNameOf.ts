import type { CompanyAccount } from '@/company/types';
import type { AccountTypeRef } from '../model/types';

/** The account of a party is shown under the party's name. */
export const accountNameOf = ({ name = '', business }: AccountTypeRef & Pick<CompanyAccount, 'business'>): string =>
  business?.name ?? name;
