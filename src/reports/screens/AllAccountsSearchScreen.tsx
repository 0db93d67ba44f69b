import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { PagedList } from '@/ui/lists/PagedList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { nameIncludes } from '@/utils/names';
import { EntrySeparator, renderNoData } from '../components/entryListParts';
import { LedgerWiseRow } from '../components/LedgerWiseRow';
import { allAccountsPages } from '../reportLists';
import { reportsActions } from '../reportsActions';
import type { LedgerWiseEntry } from '../types';

interface Props extends ScreenProps<'AllAccountsSearchScreen'> {
  dispatch: AppDispatch;
}

type Rows = readonly LedgerWiseEntry[];

interface State extends ScreenState {
  searchText: string;
  /** Keeps the accounts whose name contains the search text. Absent without a search text. */
  filterRows?: (rows: Rows) => Rows;
}

const filterByName = (text: string) => (rows: Rows) => rows.filter(({ account }) => nameIncludes(account.name, text));

class Screen extends BaseScreen<Props, State> {
  /** Shows no list until the shared filter has been reset to the whole year. */
  override state: State = { isLoading: true, searchText: '' };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(reportsActions.resetFilter(this.hideLoader));
  }

  override render() {
    const { isLoading, searchText, filterRows } = this.state;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          onBackPress={this.goBack}
          onChangeText={this.onChangeText}
          placeholder={AppStrings.enterPartyNamePlaceHolder}
          searchText={searchText}
        />
        {!isLoading && (
          <PagedList
            filterRows={filterRows}
            itemSeperator={EntrySeparator}
            keyExtractor={idOf}
            navigation={this.props.navigation}
            onFailure={this.showErrorUI}
            renderEmptyList={renderNoData}
            renderItem={this.renderRow}
            source={allAccountsPages}
          />
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: LedgerWiseEntry }) => (
    <LedgerWiseRow entry={item} hasAmounts={false} onPress={this.open} />
  );

  private onChangeText = (text: string) => {
    const searchText = text.trimStart();
    this.setState({ searchText, filterRows: searchText ? filterByName(searchText) : undefined });
  };

  private open = ({ account }: LedgerWiseEntry) =>
    this.props.dispatch(
      navigationActions.showAccountStatement({
        statementType: AppStrings.allAccounts,
        accountId: account.id,
        accountName: account.name,
      }),
    );
}

const idOf = ({ account }: LedgerWiseEntry) => account.id;

/** Finds an account of the ledger-wise report by its name. */
export const AllAccountsSearchScreen = connectScreen()(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
