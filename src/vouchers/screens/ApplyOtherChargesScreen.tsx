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
      /** Where an account that is added on the way belongs. */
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
  /** Until the accounts have come, the row that adds one would pass for the whole list. */
  areAccountsKnown: boolean;
  account: FormField;
  rupees: FormField;
  /** The chosen account: what a charge keeps of it beside the name. */
  chosen: Pick<Partial<CompanyAccount>, 'id' | 'accountGroupName' | 'description' | 'creditAmount' | 'debitAmount'>;
}

const edits = addPurchaseSalesVoucherActions;

const filled = { account: validationRules.notEmpty, rupees: validationRules.notEmpty };

class Screen extends BaseScreen<Props, State> {
  /** The account that this screen has charged. It charges one. */
  private charged = '';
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
    // One that was created elsewhere is not meant for this charge.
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
        losesNothing: true,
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

  /** The row below the accounts adds another one. */
  private pick(row: AccountPickerRow) {
    if (row.id) return this.choose(row.value, row);
    this.props.dispatch(
      navigationActions.showAddAccountScreen(this.getNavigationParam('branch'), { groupPath: 'indirect-expenses' }),
    );
    this.choose('', {});
  }

  private choose(name: string, chosen: State['chosen']) {
    this.setState({ account: { value: name }, chosen }, this.apply);
  }

  /** Nobody leaves with half a charge and believes that it was added. */
  private add = () => {
    const isUntouched = this.state.account.value === '' && this.state.rupees.value === '';
    if (isUntouched || this.areValid(filled)) this.goBack();
  };

  /** Every change counts at once, so that the totals below follow the typing. */
  private apply = () => {
    const { account, rupees, chosen } = this.state;
    if (this.charged && this.charged !== account.value) this.takeBack();
    if (this.failureAmong(filled)) return;
    this.charged = account.value;
    this.charge({
      name: account.value,
      // A lone sign is on its way to a number.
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

  /** Another account has been chosen: the former one is charged as before. */
  private takeBack() {
    const { charged: chargeToRemove, isAfterTax: afterTax } = this;
    const voucherType = this.getNavigationParam('voucherType');
    const before = this.chargesBefore.find(({ name }) => name === chargeToRemove);
    this.charged = '';
    this.props.dispatch(edits.clearOtherCharges({ chargeToRemove, afterTax, voucherType }));
    if (before) this.charge(before);
  }
}

/** Adds freight, packing and the like to a sales or purchase voucher, before or after its tax. */
export const ApplyOtherChargesScreen = connectScreen(({ companiesAccounts, purchaseVoucherSummary: bill }) => ({
  expenseAccounts: companiesAccounts.expenseAccounts,
  createdAccount: companiesAccounts.createdAccount,
  bill,
}))(Screen);
