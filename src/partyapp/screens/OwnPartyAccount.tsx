import { sortBy } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { PartiesState } from '@/parties/partiesReducer';
import { partyActions } from '@/parties/partyActions';
import type { PartyVoucherTypeSummary } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { CommonList } from '@/ui/lists/CommonList';
import { PagedList } from '@/ui/lists/PagedList';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import type { DateInput } from '@/utils/dates';
import type { DateRange } from '@/utils/timeFilter';
import { accountTab, voucherTab } from '../accountTabs';
import { AccountListHead } from '../components/AccountListHead';
import { BalanceSummaryHeader } from '../components/BalanceSummaryHeader';
import { EmptyAccount } from '../components/EmptyAccount';
import { StatementEntryRow } from '../components/StatementEntryRow';
import { VoucherTypeSummaryRow } from '../components/VoucherTypeSummaryRow';
import { ownStatementPages } from '../ownStatementPages';
import type { EntryWithSide } from '../runningBalances';
import { datesOf } from '../statementPeriod';

/** The fields of a party that this screen needs. All lists of parties have them. */
export interface OwnParty {
  id?: string;
  name: string;
  refAccountId?: string;
}

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  party?: OwnParty;
  parties: PartiesState;
  financialYear: DateRange<DateInput>;
}

interface State extends ScreenState {
  /** The position of the selected tab. */
  selected: number;
  /** The error text if the vouchers could not be counted. */
  failure?: string;
}

const TABS = [accountTab, voucherTab];

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, selected: 0 };

  override componentDidMount() {
    super.componentDidMount();
    void this.loadSummary();
  }

  override componentDidUpdate({ parties }: Props) {
    if (parties.filter !== this.props.parties.filter) void this.loadSummary();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(partyActions.clearStatements());
  }

  override render() {
    const { navigation, party } = this.props;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={<NavBarTextButton onPress={this.share} title={AppStrings.share.toUpperCase()} />}
          title={party?.name}
        />
        {this.state.selected === 0 ? this.renderStatement() : this.renderSummary()}
        <BottomTabBar
          onChangeTab={(selected) => this.setState({ selected })}
          tabItemType={TabItemTypeEnum.ImageNTitle}
          tabs={TABS}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderStatement() {
    const { navigation, party, parties, financialYear } = this.props;
    return (
      <PagedList
        extraData={parties}
        navigation={navigation}
        onFailure={this.showErrorUI}
        query={{ businessId: party?.refAccountId, filter: parties.filter, financialYear }}
        renderEmptyList={renderEmpty}
        renderItem={renderEntry}
        renderListHeader={this.renderStatementHead}
        source={ownStatementPages}
        typingPause={0}
      />
    );
  }

  private renderSummary() {
    const { filter, voucherSummary } = this.props.parties;
    return (
      <CommonList
        data={sortBy(voucherSummary, ['orderBy'])}
        failure={this.state.failure}
        isRefreshing={this.state.isLoading}
        keyExtractor={({ value }) => value}
        onRetry={() => void this.loadSummary()}
        renderEmptyList={renderEmpty}
        renderItem={renderType}
        renderListHeader={() => (
          <AccountListHead columns={voucherTab.columns} filter={filter} onPeriodPress={this.showPeriods} />
        )}
      />
    );
  }

  private renderStatementHead = () => {
    const { filter, openingBalance, closingBalance } = this.props.parties;
    return (
      <AccountListHead columns={accountTab.columns} filter={filter} onPeriodPress={this.showPeriods}>
        {closingBalance && <BalanceSummaryHeader closing={closingBalance} opening={openingBalance} />}
      </AccountListHead>
    );
  };

  private loadSummary = async () => {
    const { dispatch, party, parties, financialYear } = this.props;
    this.setState({ isLoading: true, failure: undefined });
    const { failure } = await dispatch(
      partyActions.getVoucherSummaryForParty({ partyId: party?.id, ...datesOf(parties.filter, financialYear) }),
    );
    this.setState({ isLoading: false, failure });
  };

  private showPeriods = () => this.props.dispatch(navigationActions.showTimeFilterScreen());

  private share = () => {
    const { dispatch, party, parties, financialYear } = this.props;
    const voucherIds = parties.statement.list.map(({ _id }) => _id);
    if (voucherIds.length === 0) return this.showErrorUI(ErrorTexts.needAtleastOneAccountStatment);
    const { startDate, endDate } = datesOf(parties.filter, financialYear);
    dispatch(
      navigationActions.showVoucherShareScreen({
        partyId: party?.id,
        accountId: party?.refAccountId,
        voucherIds,
        startTime: startDate,
        endTime: endDate,
        type: AppStrings.party,
      }),
    );
  };
}

const renderEntry = ({ item }: { item: EntryWithSide }) => <StatementEntryRow entry={item} />;

const renderType = ({ item }: { item: PartyVoucherTypeSummary }) => <VoucherTypeSummaryRow summary={item} />;

const renderEmpty = () => <EmptyAccount text={AppStrings.noAccountStatement} />;

/** The account of a party in the company's own books: its statement, and its vouchers counted by type. */
export const OwnPartyAccount = connectScreen(({ parties, companies }) => ({
  parties,
  financialYear: companies.companySettings.financialYear,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
