import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { convertToCurrency } from '@/utils/format';
import { validationRules } from '@/utils/validation';
import { settlementDraft } from '../../../model/drafts/settlementDraft';
import type { AccountTypeRef, ReceiptPaymentVoucherDraft } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { storeForAccount } from '../particulars';
import { findPartyAccount } from '../partyAccount';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    OnAccountScreen: {
      voucherType: SettlementKey;
      amtLeftToRecord?: number | string;
    };
  }
}

interface Props extends ScreenProps<'OnAccountScreen'> {
  dispatch: AppDispatch;
  receiptVoucherSummary: ReceiptPaymentVoucherDraft;
  paymentsVoucherSummary: ReceiptPaymentVoucherDraft;
}

interface State extends ScreenState {
  narration: FormField;
  amount: FormField;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    narration: { value: '' },
    amount: { value: convertToCurrency(this.getNavigationParam('amtLeftToRecord')) },
  };

  override render() {
    return this.renderForm(
      { title: AppStrings.navOnAccount, action: AppStrings.navUpdate, onAction: this.update },
      <>
        <TextField {...this.field('narration')} leftSideImage={AppImages.LIST} placeHolderText={AppStrings.narration} />
        <TextField
          {...this.field('amount')}
          currency
          keyboardType="numeric"
          leftSideImage={AppImages.MONEY_BAG}
          placeHolderText={AppStrings.amount}
        />
      </>,
    );
  }

  private update = () => {
    if (!this.areValid({ amount: validationRules.amount })) return;
    const amountLeft = Number(this.getNavigationParam('amtLeftToRecord')) || 0;
    if (Number(this.state.amount.value) > amountLeft) return this.showErrorUI(AppStrings.amtExceeds);

    const { dispatch } = this.props;
    const { party } = settlementDraft(this.props, this.getNavigationParam('voucherType'));
    const partyId = party?.id || party?.refId;
    if (!partyId) {
      dispatch(navigationActions.showAccountsSearchScreen({ onRowSelect: this.store, goBack: true }));
      return;
    }
    this.send((callbacks) => dispatch(findPartyAccount({ partyId, ...callbacks })), { onSuccess: this.store });
  };

  private store = (account: AccountTypeRef) => {
    const { narration, amount } = this.state;
    this.props.dispatch(
      storeForAccount({
        voucherType: this.getNavigationParam('voucherType'),
        method: 'onAccount',
        account,
        description: narration.value,
        amountPaid: amount.value,
      }),
    );
    this.goBack();
  };
}

/**
 * Enters an amount "on account", which settles no particular voucher. If the receipt or payment has no party, the user
 * selects a ledger account.
 */
export const OnAccountScreen = connectScreen(({ receiptVoucherSummary, paymentsVoucherSummary }) => ({
  receiptVoucherSummary,
  paymentsVoucherSummary,
}))(Screen);
