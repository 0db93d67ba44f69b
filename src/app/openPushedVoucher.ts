import { AppConstants } from '@/resources/AppConstants';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { companyTask, type Task } from '@/services/task';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { showVoucherSummary } from '@/vouchers/model/saved/showVoucherSummary';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';

/**
 * Opens a voucher of the open company. If that fails, the message names the company, because the user may have several.
 */
export const openPushedVoucher =
  (voucherId: string): Task =>
  (dispatch, getState) => {
    const tell = (message: string) => {
      const { selectedCompanyName } = getState().companyLogin;
      showMessageInView(`${selectedCompanyName}: ${message || ErrorTexts.somethingWentWrong}`);
    };
    return companyTask({
      ask: () => voucherActions.getVouchersById({ voucherIds: voucherId }),
      done: ({ data: [voucher] }) => {
        if (!voucher) return tell('This voucher was not found');
        const { type, voucherNo } = voucher;
        const opening = showVoucherSummary(type.toUpperCase(), {
          mode: AppConstants.VOUCHER_DETAIL_MODE.VIEW,
          selectedVoucherId: voucherId,
          voucherNo,
        });
        if (opening) dispatch(opening);
      },
      failed: tell,
    });
  };
