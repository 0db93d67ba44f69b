import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ItemGroup } from '@/items/types';
import { navigationActions } from '@/navigation/navigationActions';
import { addPartyDetailsActions } from '@/parties/addPartyDetailsActions';
import { type PartyDetails, toPartyDetails } from '@/parties/partiesReducer';
import { getPartyForId } from '@/parties/party';
import { partyActions } from '@/parties/partyActions';
import { toPartyFormData } from '@/parties/partyFormData';
import type { AccountStatementEntry, InternalNote } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { YearLine } from '@/screen/YearLine';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import type { PagedListHandle } from '@/ui/lists/PagedList';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { reportPeriod } from '@/utils/reportPeriod';
import type { AccountStatementState } from '../accountStatementReducer';
import { StatementHeading } from '../components/StatementHeading';
import { EntriesHead } from '../components/EntriesHead';
import { EntrySeparator, renderSpinner } from '../components/entryListParts';
import { FilteredList } from '../components/FilteredList';
import { InternalNotesNavButton } from '../components/InternalNotesNavButton';
import { StatementBalances, StatementTotals } from '../components/StatementBalances';
import { LedgerEntryRow } from '../components/LedgerEntryRow';
import { counterAccountOf } from '../counterAccount';
import { statementPages } from '../reportLists';
import { reportsActions } from '../reportsActions';
import type { ReportsFilter } from '../reportsFilterReducer';

const { ACCOUNT_STATEMENT_ACTIONS, DAY_BOOK_ACTIONS } = AppConstants;

const toMenuItems = (menu: Record<string, string>) => Object.values(menu).map((value) => ({ value }));

const TABS = [
  { title: AppStrings.unreconciledStatement, svg: SvgIcons.statement_icon, statementType: 'all-unreconciled' },
  { title: AppStrings.fullStatement, svg: SvgIcons.statement_icon, statementType: 'all' },
];

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AccountStatementScreen: {
      /** `ReportsFilterScreen` uses it to decide which filters it offers. */
      title?: string;
      /** "Party Statement", "Account Statement", or "All Accounts" for a read-only statement. */
      statementType: string;
      accountId?: string;
      accountName: string;
      /** The party that the account belongs to. */
      partyId?: string;
      /** The filter to start with, instead of the whole financial year. */
      filter?: Partial<ReportsFilter>;
    };
  }
}

interface Props extends ScreenProps<'AccountStatementScreen'> {
  dispatch: AppDispatch;
  report: AccountStatementState;
  filter: ReportsFilter;
  /** `partyDetails` and `notes` may still belong to the party that was opened before. */
  partyDetails: PartyDetails;
  notes: InternalNote[];
  currentBalance: number;
  itemGroups: ItemGroup[];
}

interface State extends ScreenState {
  /** The index of the selected tab. */
  selected: number;
  /** The account's current balance. A copy, because other screens load other balances into the same slice. */
  balance?: number;
}

const SHOW_MESSAGE_AFTER_MS = 500;

class Screen extends BaseScreen<Props, State> {
  /** Shows a spinner until the shared filter has been set for this statement. */
  override state: State = { isLoading: true, selected: 0 };

  private list = createRef<PagedListHandle>();
  private accountId = this.getNavigationParam('accountId') ?? '';
  private partyId = this.getNavigationParam('partyId');
  private isReadOnly = this.getNavigationParam('statementType') === AppStrings.allAccounts;

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.props;
    const filter = this.getNavigationParam('filter');
    dispatch(reportsActions.resetFilter());
    if (filter) dispatch(reportsActions.applyFilter(filter));
    this.hideLoader();
    this.loadDetails();
  }

  /** Loads the details again, because the user may have changed a voucher, the profile or a note meanwhile. */
  protected override onReturn = () => this.loadDetails();

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(reportsActions.resetFilter());
  }

  override render() {
    return (
      <View style={styles.screen}>
        {this.renderHeader()}
        {this.state.isLoading ? <View style={styles.screen}>{renderSpinner()}</View> : this.renderStatement()}
        {!this.isReadOnly && (
          <BottomTabBar onChangeTab={this.onTabChange} tabItemType={TabItemTypeEnum.ImageNTitle} tabs={TABS} />
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderHeader() {
    const { navigation, notes } = this.props;
    const profile = this.profile();
    return (
      <CommonHeader
        customTitleComponent={
          <StatementHeading
            balance={this.state.balance}
            name={profile?.account.name || this.getNavigationParam('accountName')}
            onPress={this.isOfParty() ? this.openProfile : undefined}
            picture={profile?.logoImage?.url}
          />
        }
        enableBackButton
        enablecustomTitle
        navigation={navigation}
        rightComponents={
          <>
            {this.partyId && (
              <InternalNotesNavButton
                isApplied={notes.some(({ conversationRefId }) => String(conversationRefId) === String(this.partyId))}
                onPress={this.showNotes}
              />
            )}
            {this.getNavBarFilterButton()}
            <NavBarActionsDropdown
              data={toMenuItems(this.isReadOnly ? DAY_BOOK_ACTIONS : ACCOUNT_STATEMENT_ACTIONS)}
              onNavBarActionItemClick={this.onMenuChoice}
            />
          </>
        }
      />
    );
  }

  private renderStatement() {
    const { statementType } = this.isReadOnly ? TABS[1] : TABS[this.state.selected];
    const { filter, report } = this.props;
    const { closingBalanceSummary } = report;
    return (
      <>
        {filter.date.title === AppStrings.year && <YearLine />}
        <FilteredList
          extraData={closingBalanceSummary}
          itemSeperator={EntrySeparator}
          key={statementType}
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          onRefresh={this.loadDetails}
          query={{ accountId: this.accountId, statementType }}
          ref={this.list}
          renderItem={this.renderEntry}
          renderListHeader={this.renderBalances}
          renderLoading={renderSpinner}
          source={statementPages}
        />
        {closingBalanceSummary && <StatementTotals closing={closingBalanceSummary} />}
      </>
    );
  }

  private renderBalances = () => {
    const { openingBalanceSummary, closingBalanceSummary } = this.props.report;
    if (!openingBalanceSummary || !closingBalanceSummary) return null;
    return (
      <>
        <StatementBalances closing={closingBalanceSummary} opening={openingBalanceSummary} />
        <EntriesHead title={AppStrings.particulars} />
      </>
    );
  };

  private renderEntry = ({ item }: { item: AccountStatementEntry }) => (
    <LedgerEntryRow counterAccount={counterAccountOf(item, this.accountId)} entry={item} />
  );

  private isOfParty = () => this.getNavigationParam('statementType') === AppStrings.partyStatement;

  private profile = () => getPartyForId(this.props.partyDetails, this.partyId);

  private loadDetails = () => {
    const { accountId, partyId } = this;
    const { dispatch } = this.props;
    const callbacks = {
      onSuccess: () => this.setState((_state, { currentBalance }) => ({ balance: currentBalance })),
      onFailure: () => this.setState({ balance: undefined }),
    };
    dispatch(
      partyActions.setCurrentBalance(
        this.isOfParty() ? { partyId, type: 'Party', ...callbacks } : { accountId, type: 'Account', ...callbacks },
      ),
    );
    if (!partyId) return;
    dispatch(partyActions.getPartiesProfile({ partyId }));
    dispatch(partyActions.getInternalNotes({ partyId, loadedBy: 'account statement' }));
  };

  private onTabChange = (selected: number) => {
    if (selected === this.state.selected) this.list.current?.reload();
    else this.setState({ selected });
  };

  private showNotes = () => {
    if (this.partyId) this.props.dispatch(navigationActions.showInternalNotes({ partyId: this.partyId }));
  };

  override onNavBarFilterClick = () =>
    this.props.dispatch(
      navigationActions.showReportsFilter({ reportType: this.getNavigationParam('title') ?? AppStrings.allAccounts }),
    );

  private onMenuChoice = (choice: string) => {
    if (choice === ACCOUNT_STATEMENT_ACTIONS.SHARE) this.share();
    else this.showErrorUI('Coming Soon....');
  };

  private share() {
    const { dispatch, report, filter } = this.props;
    const { balance, debit, credit } = report.closingBalanceSummary ?? {};
    // There may be a balance to share even without entries: the first tab leaves out entries that the party has
    // confirmed, and a balance may be left from earlier years.
    if (report.statement.length === 0 && !balance && !debit && !credit) {
      return this.showErrorUI(ErrorTexts.needAtleastOneAccountStatment);
    }
    const { startDate, endDate } = reportPeriod(filter.date);
    dispatch(
      navigationActions.showVoucherShareScreen({
        partyId: this.partyId,
        accountId: this.accountId,
        voucherIds: report.statement.map(({ _id }) => _id),
        startTime: startDate,
        endTime: endDate,
        type: AppStrings.partyStatement,
      }),
    );
  }

  private async loadProfile(partyId: string) {
    // On a good connection the profile loads before anybody could read this message.
    const messageTimer = setTimeout(() => this.showErrorUI(AppStrings.pleaseWait), SHOW_MESSAGE_AFTER_MS);
    const { reply, failure } = await this.props.dispatch(partyActions.getPartiesProfile({ partyId }));
    clearTimeout(messageTimer);
    if (reply) return toPartyDetails(reply);
    this.showErrorUI(failure);
  }

  private openProfile = async () => {
    const { dispatch, itemGroups, navigation } = this.props;
    const { partyId } = this;
    if (!partyId) return;
    const profile = this.profile() ?? (await this.loadProfile(partyId));
    if (!profile || !navigation.isFocused()) return;
    const name = profile.account.name || this.getNavigationParam('accountName');
    dispatch(addPartyDetailsActions.setPartyDetails(toPartyFormData({ ...profile, name }, itemGroups)));
    dispatch(addPartyDetailsActions.updateAddPartyDetails({ partyId }));
    dispatch(navigationActions.showAddNewPartyScreen({ mode: AppStrings.edit }));
  };
}

/**
 * Shows the vouchers and balances of a ledger account. From a party's statement, the user can also open its profile and
 * notes.
 */
export const AccountStatementScreen = connectScreen((state) => ({
  report: state.accountStatementReport,
  filter: state.reportsFilter,
  partyDetails: state.parties.partyDetails,
  currentBalance: state.parties.currentBalance,
  notes: state.internalNotes.internalNotesList,
  itemGroups: state.items.itemsGroupListing,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
