import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { addReceiptParticularsActions } from '../addReceiptParticularsActions';
import { openVoucherPages } from '../openVoucherPages';
import { unrecordedVouchersOf } from '../openVouchers';
import { getAgainstVoucherAmount } from '../settledVouchers';
import { type OpenVouchersParams, type OpenVouchersProps, OpenVouchersScreen } from './OpenVouchersScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    NewAgainstVoucherScreen: OpenVouchersParams & {
      /** Despite its name, the id of the ledger account whose vouchers are settled. */
      partyId: string;
    };
  }
}

interface Props extends ScreenProps<'NewAgainstVoucherScreen'>, Omit<OpenVouchersProps, 'navigation'> {}

class Screen extends OpenVouchersScreen<Props> {
  override state = { isLoading: false };

  protected override action = AppStrings.navDone;
  protected override accountId = this.getNavigationParam('partyId');
  protected override source = openVoucherPages(this.accountId, unrecordedVouchersOf(this.accountId));

  protected override done = () => {
    const { dispatch, recordedVouchers } = this.props;
    if (recordedVouchers.length === 0) return;
    if (!Number(this.transaction.receivedAmount)) {
      const receivedAmount = getAgainstVoucherAmount(this.voucherType, recordedVouchers);
      dispatch(addReceiptParticularsActions.addParticularTransactionDetails({ ...this.transaction, receivedAmount }));
    }
    this.goBack();
  };
}

/** Lets the user select which vouchers of a ledger account a receipt or payment settles, and with what amounts. */
export const NewAgainstVoucherScreen = connectScreen(({ receipt: { recordedVouchers } }) => ({ recordedVouchers }))(
  Screen,
);
