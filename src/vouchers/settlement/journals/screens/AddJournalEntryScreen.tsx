import { pick } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import type { CompanyAccount } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { partyActions } from '@/parties/partyActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import { RadioGroup } from '@/ui/selection/RadioGroup';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { balanceText } from '@/utils/format';
import { validationRules } from '@/utils/validation';
import { JournalTotalsFooter } from '../../../components/JournalTotalsFooter';
import { summaryTexts } from '../../../components/summaryTexts';
import { genrateKey } from '../../../model/genrateKey';
import { updateAccountList } from '../../../model/drafts/journalVoucherReducer';
import type { JournalVoucherDraft, VoucherAccountLine } from '../../../model/types';
import type { VoucherTypeKey } from '../../../model/voucherConfigurator';
import { accountNameOf } from '../../accountNameOf';
import { journalVoucherActions } from '../journalVoucherActions';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddJournalEntryScreen: {
      voucherType: VoucherTypeKey;
      /** The line to change. Absent for a new one. */
      data?: VoucherAccountLine;
      /** The number of lines that the journal already has. */
      indexToAdd: number;
    };
  }
}

interface Props extends ScreenProps<'AddJournalEntryScreen'> {
  dispatch: AppDispatch;
  journal: JournalVoucherDraft;
  currentBalance: number;
}

interface State extends ScreenState {
  /** The name shown in the form. A party's account is shown under the name of the party. */
  accountName: FormField;
  account: Pick<VoucherAccountLine, 'refAccountId' | 'name' | 'accountGroupName' | 'refPath'>;
  /** The id of the account whose balance has loaded. */
  balanceOf?: string;
  description: FormField;
  amount: FormField;
  side: string;
}

const { CREDIT, DEBIT } = AppConstants;

const sides = { [DEBIT]: AppStrings.debit, [CREDIT]: AppStrings.credit };

/** The side of an existing line stays as it is. A new line starts on the side with the smaller total. */
const sideOf = ({ creditAmount, debitAmount }: VoucherAccountLine, journal: JournalVoucherDraft): string => {
  if (Number(creditAmount)) return CREDIT;
  return !Number(debitAmount) && journal.debitTotalAmount > journal.creditTotalAmount ? CREDIT : DEBIT;
};

class Screen extends BaseScreen<Props, State> {
  private line = this.getNavigationParam('data') ?? {};
  private indexToAdd = this.getNavigationParam('indexToAdd');
  /** The journal as it was when the screen opened, without the changes made on this screen. */
  private journal = this.props.journal;

  override state: State = {
    isLoading: false,
    accountName: { value: this.line.name ?? '' },
    account: pick(this.line, ['refAccountId', 'name', 'accountGroupName', 'refPath']),
    description: { value: this.line.description ?? '' },
    amount: { value: String(Number(this.line.creditAmount) || Number(this.line.debitAmount) || 0) },
    side: sideOf(this.line, this.journal),
  };

  override componentDidMount() {
    super.componentDidMount();
    this.loadBalance();
  }

  protected override readonly nonFormState = ['balanceOf'] as const;

  override render() {
    const { accountName, side } = this.state;
    const { debitTotalAmount, creditTotalAmount } = updateAccountList(this.journal, this.toLine());
    return this.renderForm(
      {
        title: AppStrings.navAddJournal,
        action: AppStrings.add,
        onAction: this.add,
        footer: <JournalTotalsFooter credit={creditTotalAmount} debit={debitTotalAmount} />,
      },
      <>
        <TappableTextField
          error={accountName.error}
          onPress={this.pickAccount}
          placeHolderText={AppStrings.selectAccount}
          text={accountName.value}
        />
        {this.renderBalance()}
        <TextField {...this.field('description')} placeHolderText={AppStrings.description} />
        <View style={styles.row}>
          <TextField
            {...this.field('amount')}
            bgStyle={styles.amount}
            currency
            keyboardType="numeric"
            placeHolderText={AppStrings.amount}
          />
          <RadioGroup
            label="Credit or debit"
            names={sides}
            onChange={(chosen) => this.setState({ side: chosen })}
            style={styles.sides}
            value={side}
          />
        </View>
      </>,
    );
  }

  private renderBalance() {
    const { account, balanceOf } = this.state;
    const { currentBalance } = this.props;
    if (!balanceOf || balanceOf !== account.refAccountId) return null;
    return (
      <TextLabel
        containerStyle={styles.balance}
        style={summaryTexts.small}
        text={`Current Balance : Rs. ${balanceText(currentBalance)}`}
      />
    );
  }

  private toLine(): VoucherAccountLine {
    const { account, description, amount, side } = this.state;
    const value = Number(amount.value) || 0;
    return {
      ...account,
      description: description.value,
      debitAmount: side === DEBIT ? value : 0,
      creditAmount: side === CREDIT ? value : 0,
      amount: 0,
      key: this.line.key ?? genrateKey(account.name, this.indexToAdd),
    };
  }

  private loadBalance() {
    const { refAccountId: accountId } = this.state.account;
    if (!accountId) return;
    const onSuccess = () => this.setState({ balanceOf: accountId });
    this.props.dispatch(partyActions.setCurrentBalance({ accountId, type: 'Account', onSuccess }));
  }

  private pickAccount = () =>
    this.props.dispatch(
      navigationActions.showAccountsSearchScreen({
        goBack: true,
        onRowSelect: (chosen: CompanyAccount) => {
          const { id: refAccountId, name, accountGroupName, path: refPath } = chosen;
          const account = { refAccountId, name, accountGroupName, refPath };
          this.setState({ accountName: { value: accountNameOf(chosen) }, account }, this.loadBalance);
        },
      }),
    );

  private add = () => {
    const { dispatch, navigation } = this.props;
    const { notEmpty, amount } = validationRules;
    if (!this.areValid({ accountName: notEmpty, amount })) return;
    const voucherType = this.getNavigationParam('voucherType');
    dispatch(journalVoucherActions.addJournalItem({ item: this.toLine(), voucherType }));
    // The first line is added from the journal itself, so continue to the list of lines. Further lines are added from
    // there.
    if (this.indexToAdd === 0) navigation.replace('ItemsSummaryScreen', { voucherType, canEdit: true });
    else this.goBack();
  };
}

/** Edits one account of a journal and its debit or credit amount. */
export const AddJournalEntryScreen = connectScreen(({ journalVoucherReducer, parties }) => ({
  journal: journalVoucherReducer,
  currentBalance: parties.currentBalance,
}))(Screen);

const styles = StyleSheet.create({
  balance: { marginHorizontal: AppTheme.edge, marginTop: 6 },
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  amount: { flex: 1 },
  sides: { marginTop: 20, marginHorizontal: AppTheme.edge },
});
