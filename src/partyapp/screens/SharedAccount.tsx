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
import { PagedList } from '@/ui/lists/PagedList';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { emptyListComponentContainer } from '@/ui/theme/commonStyles';
import { accountTab } from '../accountTabs';
import { AccountListHead } from '../components/AccountListHead';
import { BalanceSummaryHeader } from '../components/BalanceSummaryHeader';
import { EmptyAccount } from '../components/EmptyAccount';
import { StatementEntryRow } from '../components/StatementEntryRow';
import type { EntryWithSide } from '../runningBalances';
import { sharedStatementPages, type StatementSource } from '../sharedStatementPages';
import { periodText } from '../statementPeriod';

interface Props extends ScreenProps, StatementSource {
  dispatch: AppDispatch;
  parties: PartiesState;
  financialYear: DateRange<DateInput>;
}

interface State extends ScreenState {
  /** If the account was opened through a link, the business is unknown until the statement has been loaded. */
  business?: PartyAppCompany;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, business: this.props.business };

  private pages = sharedStatementPages(this.props, (business) => this.setState({ business }));

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(partyActions.clearStatements());
  }

  override render() {
    const { navigation, parties, financialYear } = this.props;
    const { business } = this.state;
    const { filter } = parties;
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
          title={business?.name ?? AppStrings.accountStatement}
        />
        <PagedList
          extraData={parties}
          key={periodText(filter)}
          navigation={navigation}
          onFailure={this.showErrorUI}
          query={{ filter, financialYear }}
          renderEmptyList={this.renderEmpty}
          renderItem={renderEntry}
          renderListHeader={this.renderHead}
          renderLoading={renderSpinner}
          source={this.pages}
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
        {/* The balance is only known if the business has shared a statement. */}
        {closingBalance && <BalanceSummaryHeader closing={closingBalance} opening={openingBalance} />}
      </AccountListHead>
    );
  };

  /** If there is a balance, a statement was shared, but it has no entries in the chosen period. */
  private renderEmpty = () => (
    <EmptyAccount
      text={this.props.parties.closingBalance ? AppStrings.dataNotFound : AppStrings.noAccountStatementPartyApp}
    />
  );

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

/** The statement that a business has shared with the signed-in user. */
export const SharedAccount = connectScreen((state) => ({
  parties: state.parties,
  financialYear: state.companies.companySettings.financialYear,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
