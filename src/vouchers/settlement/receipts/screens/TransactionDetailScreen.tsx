import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import type { AppDispatch } from '@/services/state';
import { together } from '@/services/task';
import { DateField } from '@/ui/fields/DateField';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { convertInServerFormat } from '@/utils/dates';
import { isCashBox } from '../../../model/cashBox';
import { constructTransactionObject } from '../../../model/payloads/constructReceiptVoucherPayload';
import type { AccountTypeRef, VoucherTransaction } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { CASH, loadMoneyAccounts, storeTransaction } from '../storeTransaction';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    TransactionDetailScreen: {
      transaction?: VoucherTransaction;
      voucherType: SettlementKey;
      /** The cash or bank account that the money is booked to. */
      voucherAccountType?: AccountTypeRef;
      /** The sum of the particulars. */
      receivedAmt: number;
    };
  }
}

interface Props extends ScreenProps<'TransactionDetailScreen'> {
  dispatch: AppDispatch;
  paymentsMethods: ConfigurationEntry[];
}

interface State extends ScreenState {
  /** The name of the payment method on screen, not its key. */
  method: FormField;
  refNo: FormField;
  date: FormField;
  receivedFrom: FormField;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = this.openingState();

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(configurationActions.getPaymentMethods());
  }

  override render() {
    const { paymentsMethods, dispatch } = this.props;
    return this.renderForm(
      { title: AppStrings.navTransactionDetails, action: AppStrings.navDone, onAction: this.done },
      <>
        <DropdownField
          data={paymentsMethods}
          error={this.state.method.error}
          leftSideImage={AppImages.ACCOUNT}
          onChangeText={(value) => this.setState({ method: { value } })}
          onReload={(callbacks) => dispatch(configurationActions.getPaymentMethods(callbacks))}
          placeHolderText={AppStrings.transactionType}
          value={this.method()}
        />
        {this.transaction()?.key !== CASH && (
          <>
            <TextField
              {...this.field('refNo')}
              leftSideImage={AppImages.BILL}
              placeHolderText={AppStrings.transactionRefNo}
            />
            <DateField {...this.field('date')} leftSideImage={AppImages.DATE} placeHolderText={AppStrings.date} />
            <TextField
              {...this.field('receivedFrom')}
              leftSideImage={AppImages.ACCOUNT}
              placeHolderText={AppStrings.receivedFrom}
            />
          </>
        )}
      </>,
    );
  }

  private openingState(): State {
    const { transactionType, transactionRefNo, date, receivedFrom } = this.getNavigationParam('transaction') ?? {};
    return {
      isLoading: false,
      method: { value: transactionType ?? '' },
      refNo: { value: transactionRefNo ?? '' },
      date: { value: date ?? '' },
      receivedFrom: { value: receivedFrom ?? '' },
    };
  }

  /**
   * For the cash box it is cash, unless the user chooses another method, or enters details that cash does not have
   * before the methods have loaded.
   */
  private method(): string {
    const { method, refNo, date, receivedFrom } = this.state;
    const hasDetails = refNo.value || date.value || receivedFrom.value;
    const isCash = !hasDetails && isCashBox(this.getNavigationParam('voucherAccountType') ?? {});
    const usual = isCash && this.props.paymentsMethods.find(({ key }) => key === CASH)?.value;
    return method.value || usual || '';
  }

  /** The values as entered, with the key of the payment method. */
  private transaction() {
    const { refNo, date, receivedFrom } = this.state;
    return constructTransactionObject(
      {
        receivedAmount: this.getNavigationParam('receivedAmt'),
        transactionType: this.method(),
        transactionRefNo: refNo.value,
        date: date.value || convertInServerFormat(),
        receivedFrom: receivedFrom.value,
      },
      this.props.paymentsMethods,
    );
  }

  /** Waits for the payment methods, because cash is only selected once they have loaded. */
  private done = () => {
    const { dispatch, paymentsMethods } = this.props;
    const voucherType = this.getNavigationParam('voucherType');
    const loaded = together([
      dispatch(loadMoneyAccounts(voucherType)),
      ...(paymentsMethods.length === 0 ? [dispatch(configurationActions.getPaymentMethods())] : []),
    ]);
    this.sendAfter(loaded, ({ failure }) => {
      if (failure !== undefined) return this.showErrorUI(failure);
      const transaction = this.transaction();
      if (!transaction?.transactionType) return this.refuseField('method', AppStrings.error_cannot_be_empty);
      dispatch(storeTransaction({ transaction, voucherType }));
      this.goBack();
    });
  };
}

/** Edits how a receipt or payment was paid. */
export const TransactionDetailScreen = connectScreen(({ configuration: { paymentsMethods } }) => ({ paymentsMethods }))(
  Screen,
);
