import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import type { AppDispatch } from '@/services/state';
import { DateField } from '@/ui/fields/DateField';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { convertInServerFormat } from '@/utils/dates';
import { validationRules } from '@/utils/validation';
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

  /** If the payment methods load late, selects cash for the cash box, unless the user has already chosen a method. */
  override componentDidUpdate({ paymentsMethods: before }: Props) {
    const { paymentsMethods } = this.props;
    if (paymentsMethods !== before && !this.state.method.value)
      this.setState({ method: { value: this.usualMethod() } });
  }

  override render() {
    const { paymentsMethods, dispatch } = this.props;
    const { method } = this.state;
    return this.renderForm(
      { title: AppStrings.navTransactionDetails, action: AppStrings.navDone, onAction: this.done },
      <>
        <DropdownField
          data={paymentsMethods}
          error={method.error}
          leftSideImage={AppImages.ACCOUNT}
          onChangeText={(value) => this.setState({ method: { value } })}
          onReload={(callbacks) => dispatch(configurationActions.getPaymentMethods(callbacks))}
          placeHolderText={AppStrings.transactionType}
          value={method.value}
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
      method: { value: transactionType || this.usualMethod() },
      refNo: { value: transactionRefNo ?? '' },
      date: { value: date ?? '' },
      receivedFrom: { value: receivedFrom ?? '' },
    };
  }

  private usualMethod(): string {
    const isCash = isCashBox(this.getNavigationParam('voucherAccountType') ?? {});
    return (isCash && this.props.paymentsMethods.find(({ key }) => key === CASH)?.value) || '';
  }

  /** The values as entered, with the key of the payment method. */
  private transaction() {
    const { method, refNo, date, receivedFrom } = this.state;
    return constructTransactionObject(
      {
        receivedAmount: this.getNavigationParam('receivedAmt'),
        transactionType: method.value,
        transactionRefNo: refNo.value,
        date: date.value || convertInServerFormat(),
        receivedFrom: receivedFrom.value,
      },
      this.props.paymentsMethods,
    );
  }

  private done = () => {
    const isChosen = this.areValid({ method: validationRules.notEmpty });
    const transaction = this.transaction();
    if (!isChosen || !transaction) return;
    const { dispatch } = this.props;
    const voucherType = this.getNavigationParam('voucherType');
    this.sendAfter(dispatch(loadMoneyAccounts(voucherType)), ({ failure }) => {
      if (failure !== undefined) return this.showErrorUI(failure);
      dispatch(storeTransaction({ transaction, voucherType }));
      this.goBack();
    });
  };
}

/** Edits how a receipt or payment was paid. */
export const TransactionDetailScreen = connectScreen(({ configuration: { paymentsMethods } }) => ({ paymentsMethods }))(
  Screen,
);
