import { getPartyDetail } from '@/parties/partyActions';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import type { AccountTypeRef } from '../../model/types';

/** Finds the ledger account to which a party's receipts and payments are booked. */
export const findPartyAccount =
  ({ partyId, onSuccess, onFailure }: Callbacks<AccountTypeRef> & { partyId: string }): Task =>
  () =>
    companyTask({
      ask: () => getPartyDetail(partyId),
      done: ({ refAccountId, refAccountName, refAccountGroup, refPath }) =>
        onSuccess?.({ id: refAccountId, name: refAccountName, accountGroupName: refAccountGroup, path: refPath }),
      failed: onFailure,
    });
