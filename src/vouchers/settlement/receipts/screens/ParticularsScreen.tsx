import { StyleSheet, Text } from 'react-native';
import type { CompanyAccount } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { partyActions } from '@/parties/partyActions';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import { validationRules } from '@/utils/validation';
import { settlementDraft } from '../../../model/drafts/settlementDraft';
import type { ParticularMethod } from '../../../model/particularMethod';
import { isOfParty } from '../../../model/saved/mainAccountNames';
import type { AccountTypeRef, ReceiptPaymentVoucherDraft, VoucherTransaction } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { connectVoucher } from '../../../screens/connectVoucher';
import { accountNameOf } from '../../accountNameOf';
import { addReceiptParticularsActions } from '../addReceiptParticularsActions';
import { addReceiptVoucherActions } from '../addReceiptVoucherActions';
import { AmountLeftFooter } from '../components/AmountLeftFooter';
import { removeParticular, storeParticular } from '../particulars';
import { receiptActions } from '../receiptActions';
import { getAgainstVoucherAmount, getAmountLeftToBeRecorded } from '../settledVouchers';
import type { AgainstVoucherRow } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ParticularsScreen: {
      particularActionType: 'ADD' | 'Update';
      /**
       * `paymentsMethod` and `index` are only used for an existing particular. `index` counts those with the same
       * method.
       */
      paymentsMethod: ParticularMethod;
      index: number;
      voucherType: SettlementKey;
    };
  }
}

interface Props extends ScreenProps<'ParticularsScreen'> {
  dispatch: AppDispatch;
  receiptVoucherSummary: ReceiptPaymentVoucherDraft;
  paymentsVoucherSummary: ReceiptPaymentVoucherDraft;
  /** Changes when the user has selected vouchers without entering an amount. Their sum then becomes the amount. */
  transaction: VoucherTransaction;
  recordedVouchers: AgainstVoucherRow[];
  openVouchers: AgainstVoucherRow[];
  savedVouchers: AgainstVoucherRow[];
  /** Negative for a credit balance. */
  currentBalance: number;
}

interface State extends ScreenState {
  method: FormField<ParticularMethod | undefined>;
  account: FormField<AccountTypeRef | undefined>;
  description: FormField;
  amountPaid: FormField;
  isAccountChangeAsked: boolean;
}

const methods: { value: string; method?: ParticularMethod }[] = [
  { value: AppStrings.selectPaymentMethod },
  { value: AppStrings.onAccount, method: 'onAccount' },
  { value: AppStrings.againstVoucher, method: 'againstVoucher' },
];

const amountText = (amount: number | string = 0): string => (Number(amount) ? convertToCurrency(amount) : '0');

class Screen extends BaseScreen<Props, State> {
  private voucherType = this.getNavigationParam('voucherType');
  private index =
    this.getNavigationParam('particularActionType') === 'Update' ? this.getNavigationParam('index') : undefined;
  /** The particular as it is stored in the voucher, without the changes made on this screen. */
  private storedParticular = this.findStoredParticular();

  /** The id of the account whose vouchers are selected. */
  private settledAccountId = this.storedParticular?.account.id;

  /** The id of the account to which `currentBalance` belongs. */
  private balanceOf?: string;

  /** The amount that was filled in from the settled vouchers. It changes with them until the user types another one. */
  private filledIn?: string;

  override state: State = {
    isLoading: false,
    method: { value: this.storedParticular?.method ?? 'onAccount' },
    account: { value: this.storedParticular?.account },
    description: { value: this.storedParticular?.description ?? '' },
    amountPaid: { value: amountText(this.storedParticular?.amount) },
    isAccountChangeAsked: false,
  };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.props;
    dispatch(receiptActions.clearRecordedVouchers());
    this.storedParticular?.settled.forEach((voucher) =>
      dispatch(addReceiptVoucherActions.addRecordedVouchers(voucher)),
    );
  }

  override componentDidUpdate({ transaction: before, recordedVouchers: settledBefore }: Props) {
    const { transaction, recordedVouchers } = this.props;
    if (transaction !== before) this.fillAmount(transaction.receivedAmount);
    else if (recordedVouchers !== settledBefore && this.isFilledIn) {
      this.fillAmount(getAgainstVoucherAmount(this.voucherType, recordedVouchers));
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    const { dispatch } = this.props;
    dispatch(receiptActions.clearRecordedVouchers());
    dispatch(addReceiptParticularsActions.clearParticularsDetails());
  }

  override render() {
    const { method, account } = this.state;
    const isSettlement = method.value === 'againstVoucher';
    const isBesideParty = this.isBesideParty();
    return this.renderForm(
      {
        title: AppStrings.particulars,
        action: this.storedParticular ? AppStrings.navUpdate : AppStrings.navDone,
        onAction: this.done,
        footer: (
          <>
            {this.storedParticular && (
              <PrimaryButton containerStyle={styles.delete} onPress={this.delete} title={AppStrings.delete} />
            )}
            {isSettlement && this.amountLeft !== 0 && (
              <AmountLeftFooter amountLeft={this.amountLeft} leftText={AppStrings.amountPendingRecorded} />
            )}
          </>
        ),
      },
      <>
        <DropdownField
          data={methods}
          disabled={this.storedParticular !== undefined}
          error={method.error}
          leftSideImage={AppImages.ACCOUNT}
          onChangeText={(_text, index) => this.chooseMethod(methods[index].method)}
          placeHolderText={AppStrings.paymentMethod}
          value={methods.find((candidate) => candidate.method === method.value)?.value}
        />
        {isSettlement && this.renderSettlement()}
        <TappableTextField
          disabled={!method.value}
          error={account.error}
          leftSideImage={AppImages.ACCOUNT}
          onPress={this.onAccountPress}
          placeHolderText={AppStrings.account}
          text={accountNameOf(account.value ?? {})}
        />
        <TextField
          {...this.field('description')}
          leftSideImage={AppImages.MONEY_BAG}
          placeHolderText={AppStrings.description}
        />
        <TextField
          {...this.field('amountPaid')}
          currency
          keyboardType="numeric"
          leftSideImage={AppImages.MONEY_BAG}
          placeHolderText={AppStrings.amountPaid}
          signed={isBesideParty}
        />
        {isBesideParty && <TextLabel containerStyle={styles.hint} text={AppStrings.keptBackIsNegative} />}
      </>,
      <ConfirmDialog
        cancelLabel="Cancel"
        message={AppStrings.looseRecordedAmount}
        okLabel="Continue"
        onCancelPress={() => this.setState({ isAccountChangeAsked: false })}
        onOkPress={() => {
          this.setState({ isAccountChangeAsked: false });
          this.pickAccount();
        }}
        title={AppStrings.changeAccount}
        visible={this.state.isAccountChangeAsked}
      />,
    );
  }

  private renderSettlement() {
    const { length } = this.props.recordedVouchers;
    return (
      <Touchable
        accessibilityRole="button"
        disabled={!this.state.account.value}
        onPress={this.settle}
        style={styles.settlement}
      >
        <Text style={styles.text}>
          {length === 0 && `${AppStrings.noVoucherSettled}. `}
          <Text style={styles.link}>
            {length === 0 ? AppStrings.settleNow : `${length} ${AppStrings.voucherSettled}`}
          </Text>
        </Text>
      </Touchable>
    );
  }

  private get draft() {
    return settlementDraft(this.props, this.voucherType);
  }

  /**
   * Whether this is another account than that of the party that pays or is paid. Most often it is a discount or TDS,
   * which many owners would enter without a minus. The payment would then be too high, and the bill still open.
   */
  private isBesideParty(): boolean {
    const isParty = (account: AccountTypeRef) => isOfParty({ refPath: account.path });
    const { account } = this.state;
    const others = [...this.draft.onAccount, ...this.draft.AgainstVoucher];
    return account.value !== undefined && !isParty(account.value) && others.some((other) => isParty(other.account));
  }

  private get isFilledIn() {
    return this.state.amountPaid.value === this.filledIn;
  }

  private fillAmount(amount?: number | string) {
    this.filledIn = amountText(amount);
    this.setState({ amountPaid: { value: this.filledIn } });
  }

  private get amountLeft() {
    const transaction = { receivedAmount: this.state.amountPaid.value };
    return getAmountLeftToBeRecorded(this.voucherType, transaction, this.props.recordedVouchers);
  }

  private findStoredParticular() {
    if (this.index === undefined) return undefined;
    const method = this.getNavigationParam('paymentsMethod');
    const { onAccount, AgainstVoucher } = this.draft;
    if (method === 'onAccount') {
      const { amountPaid: amount, ...entry } = onAccount[this.index];
      return { ...entry, method, amount, settled: [] };
    }
    const { voucherList: settled, ...entry } = AgainstVoucher[this.index];
    return { ...entry, method, settled };
  }

  /** An account can have only one particular of each method. */
  private isTaken = (method: ParticularMethod | undefined, id?: string) => {
    const { onAccount, AgainstVoucher } = this.draft;
    return (method === 'againstVoucher' ? AgainstVoucher : onAccount).some(({ account }) => account.id === id);
  };

  private chooseMethod(method?: ParticularMethod) {
    this.setState(({ account: { value: account } }) => ({
      method: { value: method },
      account: { value: this.isTaken(method, account?.id) ? undefined : account },
    }));
  }

  private onAccountPress = () => {
    const { method } = this.state;
    const isLosing = method.value === 'againstVoucher' && this.props.recordedVouchers.length > 0;
    if (isLosing) this.setState({ isAccountChangeAsked: true });
    else this.pickAccount();
  };

  private pickAccount() {
    const method = this.state.method.value;
    this.props.dispatch(
      navigationActions.showAccountsSearchScreen({
        onRowSelect: this.chooseAccount,
        filterFunc: (accounts) => accounts.filter(({ id }) => !this.isTaken(method, id)),
        goBack: true,
      }),
    );
  }

  private chooseAccount = (account: CompanyAccount) => {
    // Clear the vouchers even if the method is "on account" now, because the user may change it back.
    if (account.id !== this.settledAccountId) this.props.dispatch(receiptActions.clearRecordedVouchers());
    this.setState({ account: { value: account } });
  };

  private settle = () => {
    const { account, amountPaid } = this.state;
    const accountId = account.value?.id;
    this.settledAccountId = accountId;
    // If the balance can't be loaded again, the store has 0 in its place.
    this.balanceOf = undefined;
    const onSuccess = () => (this.balanceOf = accountId);
    this.props.dispatch(partyActions.setCurrentBalance({ accountId, type: 'Account', onSuccess }));
    this.props.dispatch(
      navigationActions.showNewAgainstVoucherScreen({
        voucherType: this.voucherType,
        partyId: accountId ?? '',
        transactionObj: { receivedAmount: this.isFilledIn ? 0 : amountPaid.value },
      }),
    );
  };

  private done = () => {
    const { method, account, description, amountPaid } = this.state;
    const { notEmpty, amount } = validationRules;
    if (!this.areValid({ method: notEmpty, account: notEmpty, amountPaid: amount })) return;
    if (!method.value || !account.value) return;
    // The field starts at 0. That is right only if the settled vouchers cancel out, such as a bill and its credit note.
    const isSettled = method.value === 'againstVoucher' && this.props.recordedVouchers.length > 0;
    if (!isSettled && Number(amountPaid.value) === 0) {
      return this.refuseField('amountPaid', AppStrings.error_cannot_be_zero);
    }

    const { voucherType, index } = this;
    if (method.value === 'againstVoucher' && this.amountLeft !== 0) {
      const settledSum = amountText(getAgainstVoucherAmount(voucherType, this.props.recordedVouchers));
      const mismatch = `Voucher Settled Sum Rs. ${settledSum} does not match recorded Paid Amount Rs. ${amountPaid.value}`;
      // The user may have settled too little. But many customers pay a round sum, and the rest counts towards their next
      // bill.
      const isRestLeft = Number(settledSum) > 0 && this.amountLeft > 0;
      const next = this.isTaken('onAccount', account.value.id) ? 'correct the' : 'add the rest as another';
      const advice = `If the rest pays more of these or other vouchers, tap "${AppStrings.voucherSettled}" and add it there. Otherwise enter Rs. ${settledSum} here, and ${next} particular "${AppStrings.onAccount}".`;
      return showAlert(AppStrings.receivedAmountMismatch, isRestLeft ? `${mismatch}. ${advice}` : mismatch);
    }
    const particular = {
      voucherType,
      method: method.value,
      account: account.value,
      description: description.value,
      amountPaid: amountPaid.value,
      index,
    };
    const store = () => {
      if (!this.props.navigation.isFocused()) return;
      this.props.dispatch(storeParticular(particular));
      this.goBack();
    };
    const excess = isSettled && this.explainExcess();
    if (!excess) return store();
    showAlert(AppStrings.recordMoreThanOwed, excess, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: store },
    ]);
  };

  /**
   * Set if the party owes less than the amount that its settled vouchers have filled in. Returns and payments on account
   * lower its balance, but not what is due on the vouchers. An amount that the user has typed is the one that was paid.
   */
  private explainExcess(): string | undefined {
    const { account, amountPaid } = this.state;
    const { currentBalance, openVouchers, savedVouchers } = this.props;
    // The balance already includes a saved receipt or payment, and perhaps one that was sent without getting a reply.
    const isSaved = this.draft.voucherDetails.voucherNo !== AppStrings.autogenerated || savedVouchers.length > 0;
    // A party that both buys and sells may pay its bills in full, and be paid for its own.
    const isMutual = ['sales', 'purchase'].every((bill) => openVouchers.some(({ type }) => type === bill));
    if (isSaved || isMutual || !this.isFilledIn) return undefined;
    if (!account.value || this.balanceOf !== account.value.id) return undefined;
    const isReceipt = this.voucherType === 'RECEIPT';
    const owed = Math.max(0, isReceipt ? currentBalance : -currentBalance);
    if (Number(amountPaid.value) <= owed) return undefined;
    const name = accountNameOf(account.value);
    const whoOwes = isReceipt ? `${name} owes you` : `You owe ${name}`;
    const whatIsOwed = owed === 0 ? 'nothing' : `only Rs. ${convertToCurrency(owed)} in all`;
    return `${whoOwes} ${whatIsOwed}. ${AppStrings.onAccountLeavesDue}`;
  }

  private delete = () => {
    if (!this.storedParticular) return;
    const { method, account } = this.storedParticular;
    this.props.dispatch(removeParticular({ voucherType: this.voucherType, method, account }));
    this.goBack();
  };
}

/** Edits one entry of a receipt or payment: the account, the amount, and any vouchers that it settles. */
export const ParticularsScreen = connectVoucher(
  ({ receiptVoucherSummary, paymentsVoucherSummary, addReceiptParticularsReducer, receipt, parties }) => ({
    receiptVoucherSummary,
    paymentsVoucherSummary,
    transaction: addReceiptParticularsReducer.transaction,
    recordedVouchers: receipt.recordedVouchers,
    openVouchers: receipt.againstVoucher,
    savedVouchers: receipt.savedVouchers,
    currentBalance: parties.currentBalance,
  }),
)(Screen);

const styles = StyleSheet.create({
  settlement: { minHeight: 44, justifyContent: 'center', marginTop: 10, paddingHorizontal: AppTheme.edge },
  text: { color: AppTheme.primaryTextColor, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
  link: { color: AppTheme.linkColor },
  hint: { marginHorizontal: AppTheme.edge, marginTop: 10 },
  delete: {
    width: '100%',
    minHeight: 48,
    justifyContent: 'center',
    borderRadius: 0,
    backgroundColor: AppColors.errorRed1,
  },
});
