import { StyleSheet } from 'react-native';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { BalanceMeaning } from '@/ui/fields/BalanceMeaning';
import { DateField } from '@/ui/fields/DateField';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { FormImages } from '@/ui/images/FormImages';
import { RadioGroup } from '@/ui/selection/RadioGroup';
import { AppTheme } from '@/ui/theme/AppTheme';
import { startOfIndianDay } from '@/utils/dates';
import { getDropDownPosition } from '@/utils/lists';
import { validationRules } from '@/utils/validation';
import { genrateUnderGroupDataFromAccountGroups } from '../accountDropdownData';
import { companiesAccountsActions } from '../companiesAccountsActions';
import type { AccountGroup } from '../types';

const { CREDIT, DEBIT } = AppConstants;

const sides = { [CREDIT]: AppStrings.credit, [DEBIT]: AppStrings.debit };

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddAccountScreen: {
      branch?: unknown;
      /** The text that the user has searched for. The form proposes it as the name. */
      accountName?: string;
      /** The account group that the form proposes. The calling screen only offers accounts of this group. */
      groupPath?: string;
      /**
       * Whether the user is writing a voucher. The form then proposes an opening balance of 0. Otherwise, some owners would
       * enter the amount of the voucher here too, and it would count twice.
       */
      isForVoucher?: boolean;
    };
  }
}

interface Props extends ScreenProps<'AddAccountScreen'> {
  dispatch: AppDispatch;
  accountGroups: AccountGroup[];
}

interface State extends ScreenState {
  accountName: FormField;
  underGroup: FormField;
  openingBalance: FormField;
  asOf: FormField;
  group?: AccountGroup;
  /** Undefined until the user has chosen a side. */
  balanceType?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    accountName: { value: this.getNavigationParam('accountName') ?? '' },
    underGroup: { value: '' },
    openingBalance: { value: this.getNavigationParam('isForVoucher') ? '0' : '' },
    asOf: { value: startOfIndianDay().toISOString() },
  };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(companiesAccountsActions.getCompanyAccountGroups({ onFailure: this.showErrorUI }));
    this.proposeGroup();
  }

  override componentDidUpdate({ accountGroups }: Props) {
    if (accountGroups !== this.props.accountGroups) this.proposeGroup();
  }

  override render() {
    const { underGroup } = this.state;
    const groups = genrateUnderGroupDataFromAccountGroups(this.props.accountGroups);
    const meaning = this.balanceMeaning();
    return this.renderForm(
      { title: 'Add Account', action: AppStrings.add, onAction: this.add },
      <>
        <TextField
          {...this.field('accountName')}
          leftSideImage={AppImages.ACCOUNT}
          placeHolderText={AppStrings.accountName}
        />
        <DropdownField
          data={groups}
          dropdownPosition={getDropDownPosition(groups)}
          error={underGroup.error?.text}
          leftSideImage={FormImages.UNDER_GROUP}
          onChangeText={(value, index) =>
            this.setState({ underGroup: { value }, group: this.props.accountGroups[index] })
          }
          onReload={(callbacks) => this.props.dispatch(companiesAccountsActions.getCompanyAccountGroups(callbacks))}
          placeHolderText={AppStrings.underGroup}
          value={underGroup.value}
        />
        <TextField
          {...this.field('openingBalance')}
          currency
          keyboardType="numeric"
          leftSideImage={FormImages.OPENING_BALANCE}
          placeHolderText={AppStrings.openingBalance}
        />
        <RadioGroup
          label="Credit or debit"
          names={sides}
          onChange={(side) => this.setState({ balanceType: side })}
          style={styles.sides}
          value={this.balanceType()}
        />
        {meaning && <BalanceMeaning balance={this.state.openingBalance.value} style={styles.meaning} text={meaning} />}
        <DateField
          {...this.field('asOf')}
          format="DD-MM-YYYY"
          leftSideImage={AppImages.DATE}
          placeHolderText={AppStrings.asOf}
        />
      </>,
    );
  }

  /**
   * The side that the user has chosen, or else the usual one of the account group. With the same proposal for all groups,
   * many owners would enter their bank balance as an overdraft.
   */
  private balanceType(): string {
    const { balanceType, group } = this.state;
    return balanceType ?? (/assets|expenses/.test(group?.path ?? '') ? DEBIT : CREDIT);
  }

  /**
   * Says whether the business has the balance or owes it, in words that also fit a deposit or a scooter. Undefined for
   * groups such as expenses, where neither is true.
   */
  private balanceMeaning(): string | undefined {
    const { group, openingBalance } = this.state;
    if (!/assets|liabilities|loans/.test(group?.path ?? '')) return undefined;
    // A debit of -500 is a credit of 500.
    const isNegative = Number(openingBalance.value) < 0;
    const isOwed = (this.balanceType() === CREDIT) !== isNegative;
    return isOwed ? 'Your business owes this:' : 'This belongs to your business:';
  }

  private proposeGroup() {
    const groupPath = this.getNavigationParam('groupPath');
    const group = this.props.accountGroups.find(({ path }) => path === groupPath);
    if (group && !this.state.group) this.setState({ group, underGroup: { value: group.name } });
  }

  private add = () => {
    const { notEmpty, amount } = validationRules;
    if (!this.areValid({ accountName: notEmpty, underGroup: notEmpty, openingBalance: amount, asOf: notEmpty })) return;

    const { dispatch } = this.props;
    const { accountName, group, openingBalance, asOf } = this.state;
    if (!group) return;
    const data = {
      name: accountName.value,
      aliasName: accountName.value,
      accountGroupId: group.id,
      isDebit: this.balanceType() === DEBIT,
      isDefault: group.isDefault,
      path: group.path,
      businessId: '',
      description: '',
      accountGroupName: group.name,
      balance: openingBalance.value,
      balanceDate: asOf.value,
    };
    const isForVoucher = this.getNavigationParam('isForVoucher');
    this.send((callbacks) => dispatch(companiesAccountsActions.addAccounts({ data, isForVoucher, ...callbacks })), {
      success: 'Succesfully created',
      onDone: () => {
        dispatch(companiesAccountsActions.getCompanyExpenseAccounts());
        this.leave();
      },
    });
  };
}

/** Adds a ledger account to the open company. */
export const AddAccountScreen = connectScreen(({ companiesAccounts: { accountGroups } }) => ({ accountGroups }))(
  Screen,
);

const styles = StyleSheet.create({
  sides: { gap: 30, marginTop: 20, marginLeft: AppTheme.edge + 25 },
  meaning: { marginLeft: AppTheme.edge + 25 },
});
