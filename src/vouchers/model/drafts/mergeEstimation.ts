import { ActionTypes } from '@/services/ActionTypes';
import { getAccountForType } from '@/company/companiesAccountsActions';
import type { Branch } from '@/company/types';
import { partyActions } from '@/parties/partyActions';
import { genrateErrorMessage } from '@/services/errors';
import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import { constructDataCombineVouchers } from './constructDataCombineVouchers';
import type { VoucherListEntry } from '../saved/listTypes';
import { getDraftHandle } from './openDrafts';
import { voucherApi } from '../saved/voucherApi';
import { getCombinedVoucherParentType, getVoucherAccountOfType } from '../voucherConfigurator';
import { getVoucherIdsFromVouchers } from './voucherHelpers';
import { loadPresentParty } from '../saved/loadPresentParty';

interface Merge extends Callbacks<VoucherListEntry[]> {
  /** All have the same party. */
  vouchersToCombine: VoucherListEntry[];
  /** The id of the branch to which the new voucher belongs. */
  voucherBranch: string;
  companyBranches: Branch[];
}

const { COMBINE_VOUCHER, MERGE_FAILURE } = ActionTypes.addPurchaseSalesVoucherSummary;

const countMerges = createRequestCounter();

/**
 * Combines several estimations or challans into one new voucher draft. If the draft already combines some, the user's
 * changes to it are kept.
 */
export const mergeEstimation =
  ({ onSuccess, onFailure, ...merge }: Merge): Task =>
  (dispatch, getState) => {
    const isLatest = countMerges();
    const draftHandle = getDraftHandle(getState);
    return companyTask({
      ask: (companyId) => combine(companyId, merge),
      done: (voucherData) => {
        if (isLatest()) dispatch(draftHandle.scopeAction({ type: COMBINE_VOUCHER, payload: { voucherData } }));
        onSuccess?.(merge.vouchersToCombine);
      },
      failed: onFailure,
      explain: (failure) => genrateErrorMessage(failure, MERGE_FAILURE),
    });
  };

const combine = async (
  companyId: string,
  { vouchersToCombine, voucherBranch, companyBranches }: Omit<Merge, keyof Callbacks>,
) => {
  const [first] = vouchersToCombine;
  const partyId = requireValue(first?.party?.refId);
  const [accountGroup] = requireValue(getVoucherAccountOfType(getCombinedVoucherParentType(first.type)));
  const ids = JSON.stringify(getVoucherIdsFromVouchers(vouchersToCombine));

  const [mergedData, accountType, balance, presentParty] = await Promise.all([
    voucherApi.mergeEstimationVouchers(companyId, voucherBranch, ids),
    getAccountForType({ type: accountGroup }),
    // The balance is only displayed, so the merge works without it.
    partyActions.getCurrentBalance(partyId).catch(() => undefined),
    // The GST of the new bill depends on the party's current state.
    loadPresentParty(first.party),
  ]);
  return requireValue(
    constructDataCombineVouchers({
      vouchersToCombine,
      mergedData: requireValue(mergedData),
      balance,
      accountType,
      companyBranches,
      presentParty,
    }),
  );
};
