import type { AccountTypeRef } from '../types';

/** The ledger account that a sales or purchase voucher is booked to; empty texts if it has none. */
export const ledgerAccountFields = (account: AccountTypeRef | undefined) => ({
  refAccountId: account?.id ?? '',
  refPath: account?.path ?? '',
  refAccountName: account?.name ?? '',
  refAccountGroup: account?.accountGroupName ?? '',
});
