import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { PartiesState } from '@/parties/partiesReducer';
import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import type { DateRange } from '@/utils/timeFilter';
import type { DateInput } from '@/utils/dates';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarIconButton } from '@/ui/headers/NavBarIconButton';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { emptyListComponentContainer } from '@/ui/theme/commonStyles';
import { trimText } from '@/utils/format';
import { accountTab } from '../accountTabs';
import { AccountListHead } from '../components/AccountListHead';
import { BalanceSummaryHeader } from '../components/BalanceSummaryHeader';
import { EmptyAccount } from '../components/EmptyAccount';
import { StatementEntryRow } from '../components/StatementEntryRow';
import { notificationActions } from '../notificationActions';
import { entriesWithSides, type EntryWithSide } from '../runningBalances';
import { datesOf } from '../statementPeriod';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  /** When the account was opened by a link, the statement itself tells it. */
  business?: PartyAppCompany;
  sharedStatusId?: string;
  parties: PartiesState;
  entries: EntryWithSide[];
  financialYear: DateRange<DateInput>;
}

interface State extends ScreenState {
  failure?: string;
  business?: PartyAppCompany;
}

const LONGEST_TITLE = 25;

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: true, business: this.props.business };

  private shareStatusId = this.props.sharedStatusId;

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  override componentDidUpdate({ parties }: Props) {
    if (parties.filter !== this.props.parties.filter) this.reload();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(partyActions.clearStatements());
  }

  override render() {
    const { navigation, entries } = this.props;
    const { isLoading, failure, business } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            business && (
              <NavBarIconButton
                accessibilityLabel="Notifications"
                image={AppImages.NOTIFICATION}
                onPress={this.showNotifications}
              />
            )
          }
          title={trimText(business?.name ?? AppStrings.accountStatement, LONGEST_TITLE)}
        />
        <CommonList
          data={entries}
          enableRefresh
          extraData={this.state}
          failure={failure}
          isRefreshing={isLoading}
          keyExtractor={({ _id }) => _id}
          onRefresh={this.reload}
          onRetry={this.reload}
          renderEmptyList={this.renderEmpty}
          renderItem={renderEntry}
          renderListHeader={this.renderHead}
          renderLoading={renderSpinner}
        />
        <BottomTabBar tabItemType={TabItemTypeEnum.ImageNTitle} tabs={TABS} />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderHead = () => {
    const { filter, openingBalance, closingBalance } = this.props.parties;
    return (
      <AccountListHead columns={accountTab.columns} filter={filter} onPeriodPress={this.showPeriods}>
        {/* Without a statement nobody knows what is owed. */}
        {closingBalance && <BalanceSummaryHeader closing={closingBalance} opening={openingBalance} />}
      </AccountListHead>
    );
  };

  /** A statement may list nothing in a period and still tell what is owed. */
  private renderEmpty = () => (
    <EmptyAccount
      text={this.props.parties.closingBalance ? AppStrings.dataNotFound : AppStrings.noAccountStatementPartyApp}
    />
  );

  private reload = () => {
    this.setState({ isLoading: true, failure: undefined });
    this.load();
  };

  private load() {
    const { dispatch, business } = this.props;
    if (this.shareStatusId) return this.loadStatement(this.shareStatusId);
    dispatch(
      notificationActions.getPartyAppNotifications({
        companyId: business?.id ?? '',
        partyId: business?.party.id ?? '',
        onSuccess: (notifications) => {
          this.shareStatusId = notifications.find(({ contentType }) => contentType === 'PartyStatement')?.id;
          if (this.shareStatusId) this.loadStatement(this.shareStatusId);
          else this.hideLoader();
        },
        onFailure: this.onFailure,
      }),
    );
  }

  private loadStatement(shareStatusId: string) {
    const { dispatch, parties, financialYear } = this.props;
    dispatch(
      partyActions.getPartyAccountStatementForPartyApp({
        shareStatusId,
        ...datesOf(parties.filter, financialYear),
        onSuccess: ({ business }) =>
          this.setState((state) => ({ isLoading: false, business: state.business ?? business })),
        onFailure: this.onFailure,
      }),
    );
  }

  /** Without a message nothing has failed: the business has shared nothing yet. */
  private onFailure = (message: string) => this.setState({ isLoading: false, failure: message || undefined });

  private showPeriods = () => this.props.dispatch(navigationActions.showTimeFilterScreen());

  private showNotifications = () => {
    const { business } = this.state;
    if (!business) return;
    this.props.dispatch(
      navigationActions.showPartyAppNotificatonsScreen({ selectedCompany: business, fromVoucherScreen: false }),
    );
  };
}

const TABS = [accountTab];

const renderEntry = ({ item }: { item: EntryWithSide }) => <StatementEntryRow entry={item} />;

const renderSpinner = () => (
  <View style={emptyListComponentContainer}>
    <AppSpinner />
  </View>
);

/** The statement that a business has shared with the signed-in person. */
export const SharedAccount = connectScreen((state) => ({
  parties: state.parties,
  entries: entriesWithSides(state),
  financialYear: state.companies.companySettings.financialYear,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
