import type { CompanyAccount } from '@/company/types';
import type { AccountTypeRef } from '../model/types';

/** A ledger account goes by the name of its party, if it has one. */
export const accountNameOf = ({ name = '', business }: AccountTypeRef & Pick<CompanyAccount, 'business'>): string =>
  business?.name ?? name;
