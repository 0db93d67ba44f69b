import type { CompanyAccount } from '@/company/types';
import { companiesAccountsActions } from '@/company/companiesAccountsActions';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { getDropDownPosition } from '@/utils/lists';
import { validationRules } from '@/utils/validation';
import { VoucherTotals } from '../components/VoucherTotals';
import type { OtherCharge } from '../model/calculation/types';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import { type AccountPickerRow, getAccounts } from '../model/drafts/voucherFormHelpers';
import type { PurchaseSalesVoucherDraft, VoucherBranchRef } from '../model/types';
import type { PurchaseSalesVoucherKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ApplyOtherChargesScreen: {
      isAfterTax?: boolean;
      voucherType: PurchaseSalesVoucherKey;
      /** Passed on to the form for a new account. */
      branch?: VoucherBranchRef;
    };
  }
}

interface Props extends ScreenProps<'ApplyOtherChargesScreen'> {
  dispatch: AppDispatch;
  expenseAccounts: CompanyAccount[];
  createdAccount?: CompanyAccount;
  bill: PurchaseSalesVoucherDraft;
}

interface State extends ScreenState {
  /**
   * While false, the drop-down has no rows at all. An "add account" row alone would look as if there were no accounts.
   */
  areAccountsKnown: boolean;
  account: FormField;
  rupees: FormField;
  /** The chosen account, with the fields that a charge stores besides the name. */
  chosen: Pick<Partial<CompanyAccount>, 'id' | 'accountGroupName' | 'description' | 'creditAmount' | 'debitAmount'>;
}

const edits = addPurchaseSalesVoucherActions;

const filled = { account: validationRules.notEmpty, rupees: validationRules.notEmpty };

class Screen extends BaseScreen<Props, State> {
  /** The name of the account whose charge this screen has added. Choosing another account replaces the charge. */
  private chargedAccountName = '';
  private readonly chargesBefore = this.props.bill[this.isAfterTax ? 'otherChargesAfterTax' : 'otherCharges'];

  override state: State = {
    isLoading: false,
    areAccountsKnown: this.props.expenseAccounts.length > 0,
    account: { value: '' },
    rupees: { value: '' },
    chosen: {},
  };

  override componentDidMount() {
    super.componentDidMount();
    // An account that was created on another screen is not meant for this charge.
    this.props.dispatch(companiesAccountsActions.clearCreatedAccount());
    void this.loadAccounts();
  }

  override componentDidUpdate({ createdAccount: before }: Props) {
    const { createdAccount, dispatch } = this.props;
    if (createdAccount === before || !createdAccount?.name) return;
    dispatch(companiesAccountsActions.clearCreatedAccount());
    this.choose(createdAccount.name, createdAccount);
  }

  override render() {
    const { account, areAccountsKnown } = this.state;
    const rows = areAccountsKnown ? getAccounts(this.props.expenseAccounts, true) : [];
    return this.renderForm(
      {
        title: this.isAfterTax ? AppStrings.navApplyOtherChargesAfterTax : AppStrings.navApplyOtherCharges,
        action: AppStrings.add,
        onAction: this.add,
        footer: <VoucherTotals voucherType={this.getNavigationParam('voucherType')} />,
        leavesWithoutAsking: true,
      },
      <>
        <DropdownField
          data={rows}
          dropdownPosition={getDropDownPosition(rows)}
          error={account.error}
          onChangeText={(_name, index) => this.pick(rows[index])}
          onReload={this.loadAccounts}
          placeHolderText={AppStrings.selecteAccount}
          value={account.value}
        />
        <TextField
          {...this.field('rupees')}
          currency
          keyboardType="numeric"
          onTextChange={(value) => this.setState({ rupees: { value } }, this.apply)}
          placeHolderText={AppStrings.rupees}
          signed
        />
      </>,
    );
  }

  private loadAccounts = () =>
    this.props.dispatch(
      companiesAccountsActions.getCompanyExpenseAccounts({
        onSuccess: () => this.setState({ areAccountsKnown: true }),
        onFailure: (message) => {
          this.setState({ areAccountsKnown: false });
          this.showErrorUI(message);
        },
      }),
    );

  private get isAfterTax() {
    return this.getNavigationParam('isAfterTax') ?? false;
  }

  /** The last row has no id. It opens the form for a new account. */
  private pick(row: AccountPickerRow) {
    if (row.id) return this.choose(row.value, row);
    this.props.dispatch(
      navigationActions.showAddAccountScreen(this.getNavigationParam('branch'), {
        groupPath: 'indirect-expenses',
        isForVoucher: true,
      }),
    );
    this.choose('', {});
  }

  private choose(name: string, chosen: State['chosen']) {
    this.setState({ account: { value: name }, chosen }, this.apply);
  }

  /** Checks the form first, so that nobody leaves with a half-entered charge and believes that it was added. */
  private add = () => {
    const isUntouched = this.state.account.value === '' && this.state.rupees.value === '';
    if (isUntouched || this.areValid(filled)) this.goBack();
  };

  /** Called after every change, so that the totals below the form update while the user types. */
  private apply = () => {
    const { account, rupees, chosen } = this.state;
    const isErased = rupees.value === '' || this.chargedAccountName !== account.value;
    if (this.chargedAccountName && isErased) this.restorePreviousCharge();
    if (this.firstFieldError(filled)) return;
    this.chargedAccountName = account.value;
    this.charge({
      name: account.value,
      // The text may still be only a minus sign.
      amount: Number(rupees.value) || 0,
      description: chosen.description ?? '',
      refAccountId: chosen.id ?? '',
      accountGroupName: chosen.accountGroupName ?? '',
      creditAmount: chosen.creditAmount ?? 0,
      debitAmount: chosen.debitAmount ?? 0,
    });
  };

  private charge(otherCharges: OtherCharge) {
    const { isAfterTax } = this;
    const voucherType = this.getNavigationParam('voucherType');
    this.props.dispatch(edits.addOtherCharges({ otherCharges, isAfterTax, voucherType }));
  }

  /**
   * Called when the user erases the amount or selects another account. Removes the charge added here, or restores the one
   * that the account had before.
   */
  private restorePreviousCharge() {
    const { chargedAccountName: chargeToRemove, isAfterTax: afterTax } = this;
    const voucherType = this.getNavigationParam('voucherType');
    const before = this.chargesBefore.find(({ name }) => name === chargeToRemove);
    this.chargedAccountName = '';
    this.props.dispatch(edits.clearOtherCharges({ chargeToRemove, afterTax, voucherType }));
    if (before) this.charge(before);
  }
}

/** Adds a charge, such as freight or packing, to a sales or purchase voucher, before or after tax. */
export const ApplyOtherChargesScreen = connectScreen(({ companiesAccounts, purchaseVoucherSummary: bill }) => ({
  expenseAccounts: companiesAccounts.expenseAccounts,
  createdAccount: companiesAccounts.createdAccount,
  bill,
}))(Screen);
