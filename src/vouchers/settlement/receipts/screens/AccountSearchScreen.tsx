import { Keyboard, StyleSheet, View } from 'react-native';
import type { CompanyAccount } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { AppImages } from '@/ui/images/AppImages';
import { ActionRow } from '@/ui/lists/ActionRow';
import { PagedList } from '@/ui/lists/PagedList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { SearchNotFoundView } from '@/ui/lists/SearchNotFoundView';
import { keyOf, nameIncludes } from '@/utils/names';
import { accountNameOf } from '../../accountNameOf';
import { accountSearchPages } from '../accountSearchPages';
import { AccountSearchRow } from '../components/AccountSearchRow';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AccountSearchScreen: {
      onRowSelect: (account: CompanyAccount) => void;
      /** Returns only the accounts that the user may choose. */
      filterFunc: (accounts: readonly CompanyAccount[]) => readonly CompanyAccount[];
      /** Whether to close the search after a choice. Otherwise it stays open below the next screen. */
      goBack: boolean;
    };
  }
}

interface Props extends ScreenProps<'AccountSearchScreen'> {
  /** All accounts found, including those that `filterFunc` removes. */
  found: readonly CompanyAccount[];
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  searchText: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, searchText: '' };

  override handleBackClickEvent = () => this.goBack();

  override render() {
    const { searchText } = this.state;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          onBackPress={this.goBack}
          onChangeText={(text) => this.setState({ searchText: text.trimStart() })}
          placeholder={AppStrings.accountsNameSearchPlaceholder}
          searchText={searchText}
        />
        <PagedList
          filterRows={this.getNavigationParam('filterFunc')}
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          query={{ searchText }}
          renderEmptyList={this.renderNotFound}
          renderItem={this.renderRow}
          renderTop={this.renderAdd}
          source={accountSearchPages}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: CompanyAccount }) => <AccountSearchRow data={item} onPress={this.pick} />;

  /**
   * Offers a new account if the typed text stands in none of the accounts found, only its single words: "Staff Expense"
   * may be needed as well as "Staff Welfare Expense". Parties are found that way too, but they have their account.
   */
  private renderAdd = (shown: readonly CompanyAccount[], isSearching: boolean) => {
    const accountName = this.state.searchText.trim();
    const isMeant = ({ name, business }: CompanyAccount) =>
      business !== undefined || keyOf(name).includes(keyOf(accountName));
    // Also looks at those that `filterFunc` has removed, such as one that is among the particulars already.
    if (isSearching || shown.length === 0 || this.props.found.some(isMeant)) return null;
    return (
      <ActionRow
        icon={AppImages.ACCOUNT}
        onClickItem={() => this.addAccount(accountName)}
        textColor={AppColors.blueGlossy}
        value={AppStrings.createNewAccount}
      />
    );
  };

  private renderNotFound = ({ searchText }: { searchText: string }) => {
    if (!searchText) return null;
    const { found } = this.props;
    const accountName = searchText.trim();
    // Don't offer a new account under the name of a party, because the party's money could end up in it. Other matches
    // don't matter: "Tea" may be needed as well as "Tea Expense", and a party may match only by its contact's name.
    const named = found.find(({ business }) =>
      [business?.name, business?.aliasName].some((name) => nameIncludes(name, accountName)),
    );
    const taken = named ?? found[0];
    return (
      <SearchNotFoundView
        searchText={taken ? accountNameOf(taken) : searchText}
        text={taken && AppStrings.accountIsTaken}
      >
        {!named && (
          <RoundedButton
            onPress={() => this.addAccount(accountName)}
            title={AppStrings.createNewAccount}
            titleColor={AppColors.white}
          />
        )}
      </SearchNotFoundView>
    );
  };

  private addAccount(accountName: string) {
    // Only vouchers close the search after a choice. The lists of accounts keep it open.
    const isForVoucher = this.getNavigationParam('goBack');
    this.props.dispatch(navigationActions.showAddAccountScreen(undefined, { accountName, isForVoucher }));
  }

  /** Closes the search before calling `onRowSelect`, which may open another screen that must not be closed. */
  private pick = (account: CompanyAccount) => {
    Keyboard.dismiss();
    if (this.getNavigationParam('goBack')) this.goBack();
    this.getNavigationParam('onRowSelect')(account);
  };
}

/** Finds a ledger account by its name, for the screen that opened it. */
export const AccountSearchScreen = connectScreen(({ receiptAccounts }) => ({ found: receiptAccounts.accountList }))(
  Screen,
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
