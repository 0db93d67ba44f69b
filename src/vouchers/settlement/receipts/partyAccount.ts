import { getPartyDetail } from '@/parties/partyActions';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask } from '@/services/task';
import type { AccountTypeRef } from '../../model/types';

/** The ledger account under which a party's receipts and payments are booked. */
export const findPartyAccount =
  ({ partyId, onSuccess, onFailure }: Callbacks<AccountTypeRef> & { partyId: string }): AppTask<Promise<void>> =>
  () =>
    companyTask({
      ask: () => getPartyDetail(partyId),
      done: ({ refAccountId, refAccountName, refAccountGroup, refPath }) =>
        onSuccess?.({ id: refAccountId, name: refAccountName, accountGroupName: refAccountGroup, path: refPath }),
      failed: onFailure,
    });
