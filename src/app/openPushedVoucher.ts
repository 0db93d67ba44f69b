import { AppConstants } from '@/resources/AppConstants';
import { companyTask, type Task } from '@/services/task';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { summaryOf } from '@/vouchers/model/saved/summaryOf';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';

/** Shows a voucher of the open company. One of another company, or one deleted since, opens nothing. */
export const openPushedVoucher =
  (voucherId: string): Task =>
  (dispatch) =>
    companyTask({
      ask: () => voucherActions.getVouchersById({ voucherIds: voucherId }),
      done: ({ data: [voucher] }) => {
        if (!voucher) return;
        const { type, voucherNo } = voucher;
        const opening = summaryOf(type.toUpperCase(), {
          mode: AppConstants.VOUCHER_DETAIL_MODE.VIEW,
          selectedVoucherId: voucherId,
          voucherNo,
        });
        if (opening) dispatch(opening);
      },
      failed: (message) => showMessageInView(message),
    });
