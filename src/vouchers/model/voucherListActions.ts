import { ActionTypes } from '@/app/navigation/ActionTypes';
import { countRequests } from '@/services/latestRequest';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask } from '@/services/task';
import { convertInServerFormat } from '@/utils/dates';
import { voucherApi } from './voucherApi';

type Task = AppTask<Promise<void>>;

const { voucher } = ActionTypes;

const countOverviewRequest = countRequests();

export const voucherListActions = {
  /** The overview of all types for the company's financial year. */
  getVoucherList:
    ({ onSuccess, onFailure }: Callbacks): Task =>
    (dispatch, getState) => {
      const isLatest = countOverviewRequest();
      return companyTask({
        ask: (companyId) => {
          const { startDate, endDate } = getState().companies.companySettings.financialYear;
          return voucherApi.getVouchersTypes(
            companyId,
            convertInServerFormat(startDate),
            convertInServerFormat(endDate),
          );
        },
        done: (overview) => {
          onSuccess?.();
          if (isLatest()) dispatch({ type: voucher.VOUCHER_LIST_SUCCESS, payload: overview });
        },
        failed: onFailure,
      });
    },
};
