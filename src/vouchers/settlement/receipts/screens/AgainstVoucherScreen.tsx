import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { PageSource } from '@/services/paging';
import { ListFailure } from '@/ui/lists/ListFailure';
import { settlementDraft } from '../../../model/drafts/settlementDraft';
import type { AccountTypeRef, ReceiptPaymentVoucherDraft } from '../../../model/types';
import { addReceiptVoucherActions } from '../addReceiptVoucherActions';
import { openVouchersOfParty } from '../openVoucherPages';
import { unrecordedVouchersOf } from '../openVouchers';
import { removeParticular, storeForAccount } from '../particulars';
import { findPartyAccount } from '../partyAccount';
import { receiptActions } from '../receiptActions';
import { getAgainstVoucherAmount } from '../settledVouchers';
import type { AgainstVoucherRow } from '../types';
import {
  type OpenVouchersParams,
  type OpenVouchersProps,
  OpenVouchersScreen,
  type OpenVouchersState,
} from './OpenVouchersScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AgainstVoucherScreen: OpenVouchersParams & {
      partyId: string;
      /** If true, the form for a voucher's amount starts with the amount entered before, instead of a proposed one. */
      voucherEditMode?: boolean;
    };
  }
}

interface Props extends ScreenProps<'AgainstVoucherScreen'>, Omit<OpenVouchersProps, 'navigation'> {
  receiptVoucherSummary: ReceiptPaymentVoucherDraft;
  paymentsVoucherSummary: ReceiptPaymentVoucherDraft;
}

interface State extends OpenVouchersState {
  /** Why the party's account could not be loaded. */
  failure?: string;
}

class Screen extends OpenVouchersScreen<Props, State> {
  override state: State = { isLoading: true };

  protected override action = AppStrings.add;
  protected override isEditing = this.getNavigationParam('voucherEditMode') ?? false;
  protected override accountId?: string;
  protected override source!: PageSource<AgainstVoucherRow>;
  private account?: AccountTypeRef;

  override componentDidMount() {
    super.componentDidMount();
    this.begin();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(receiptActions.clearRecordedVouchers());
  }

  protected override renderVouchers() {
    const { isLoading, failure } = this.state;
    if (isLoading) return this.renderLoaderView();
    return this.account ? super.renderVouchers() : <ListFailure message={failure} onRetry={this.begin} />;
  }

  /** The vouchers are loaded by party but booked to its account, so find the account first. */
  private begin = () => {
    const { dispatch } = this.props;
    const partyId = this.getNavigationParam('partyId');
    this.showLoader();
    dispatch(
      findPartyAccount({
        partyId,
        onSuccess: (account) => {
          this.account = account;
          this.accountId = account.id;
          this.source = openVouchersOfParty(partyId, unrecordedVouchersOf(account.id ?? ''));
          this.storedParticular?.voucherList.forEach((voucher) =>
            dispatch(addReceiptVoucherActions.addRecordedVouchers(voucher)),
          );
          this.hideLoader();
        },
        onFailure: (failure) => this.setState({ isLoading: false, failure }),
      }),
    );
  };

  /** The entry of this receipt or payment that already settles vouchers of the party. */
  private get storedParticular() {
    const { AgainstVoucher } = settlementDraft(this.props, this.voucherType);
    return AgainstVoucher.find(({ account }) => account.id === this.accountId);
  }

  protected override done = () => {
    const { dispatch, recordedVouchers } = this.props;
    const { account, voucherType, storedParticular } = this;
    const particular = { voucherType, method: 'againstVoucher' as const };
    if (account && recordedVouchers.length > 0) {
      const amountPaid = String(getAgainstVoucherAmount(voucherType, recordedVouchers));
      const description = storedParticular?.description ?? '';
      dispatch(storeForAccount({ ...particular, account, description, amountPaid }));
    } else if (storedParticular) {
      dispatch(removeParticular({ ...particular, account: storedParticular.account }));
    }
    this.goBack();
  };
}

/** Lets the user select which open vouchers of the party a receipt or payment settles, and with what amounts. */
export const AgainstVoucherScreen = connectScreen(({ receiptVoucherSummary, paymentsVoucherSummary, receipt }) => ({
  receiptVoucherSummary,
  paymentsVoucherSummary,
  recordedVouchers: receipt.recordedVouchers,
}))(Screen);
