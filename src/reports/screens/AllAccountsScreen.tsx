import { StyleSheet, View } from 'react-native';
import { selectedCompanyName } from '@/company/selectedCompanyName';
import type { CompanyAccount } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { EntriesHead } from '../components/EntriesHead';
import { EntrySeparator, renderNoData } from '../components/entryListParts';
import { FilteredList } from '../components/FilteredList';
import { FilterHeading } from '../components/FilterHeading';
import { LedgerWiseRow } from '../components/LedgerWiseRow';
import { allAccountsPages } from '../reportLists';
import { reportsActions } from '../reportsActions';
import type { ReportsFilter } from '../reportsFilterReducer';
import type { LedgerWiseEntry } from '../types';

const MENU = Object.values(AppConstants.ALL_ACCOUNT_ACTIONS).map((value) => ({ value }));

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AllAccountsScreen: { title: string };
  }
}

interface Props extends ScreenProps<'AllAccountsScreen'> {
  dispatch: AppDispatch;
  companyName: string;
  filter: ReportsFilter;
}

class Screen extends BaseScreen<Props> {
  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(reportsActions.resetFilter());
  }

  override render() {
    const { navigation, companyName, filter } = this.props;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <>
              {this.getNavBarSearchButton()}
              <FilterNavButton isApplied={filter.filterApplied} onPress={this.onNavBarFilterClick} />
              <NavBarActionsDropdown data={MENU} onNavBarActionItemClick={() => this.showErrorUI('Coming soon ...')} />
            </>
          }
          title={this.getNavigationParam('title')}
        />
        <FilterHeading companyName={companyName} onPress={this.onNavBarFilterClick} period={filter.date} showsTitle />
        <EntriesHead title={AppStrings.particular} />
        <FilteredList
          itemSeperator={EntrySeparator}
          keyExtractor={idOf}
          navigation={navigation}
          onFailure={this.showErrorUI}
          renderEmptyList={renderNoData}
          renderItem={this.renderRow}
          source={allAccountsPages}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  override onNavBarFilterClick = () =>
    this.props.dispatch(navigationActions.showReportsFilter({ reportType: AppStrings.allAccounts }));

  /** The search stays open below the statement, because users often look up several accounts in a row. */
  override onNavBarSearchClick = () =>
    this.props.dispatch(
      navigationActions.showAccountsSearchScreen({
        onRowSelect: (account: CompanyAccount) => this.open(AppStrings.allAccounts, account),
      }),
    );

  private renderRow = ({ item }: { item: LedgerWiseEntry }) => (
    <LedgerWiseRow entry={item} onPress={({ account }) => this.open(AppStrings.accountStatement, account)} />
  );

  /** Opens the statement with this report's filter, so that its entries add up to the totals of the row. */
  private open(title: string, { id, name }: { id: string; name: string }) {
    const { date, inProgress } = this.props.filter;
    this.props.dispatch(
      navigationActions.showAccountStatement({
        title,
        statementType: AppStrings.allAccounts,
        accountId: id,
        accountName: name,
        filter: { date, inProgress },
      }),
    );
  }
}

const idOf = ({ account }: LedgerWiseEntry) => account.id;

/** Lists every ledger account with its total debit and credit. */
export const AllAccountsScreen = connectScreen((state) => ({
  companyName: selectedCompanyName(state),
  filter: state.reportsFilter,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
