import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { PagedList } from '@/ui/lists/PagedList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { SearchNotFoundView } from '@/ui/lists/SearchNotFoundView';
import { nameIncludes } from '@/utils/names';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { askForAmount } from '../askForAmount';
import { AgainstVoucherListRow } from '../components/AgainstVoucherListRow';
import { openVoucherPages } from '../openVoucherPages';
import { openVouchersOf } from '../openVouchers';
import { idOf } from '../settledVouchers';
import type { AgainstVoucherRow } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AgainstVoucherSearchScreen: {
      amtLeftToBeRecorded: number;
      accountId: string;
      voucherType: SettlementKey;
    };
  }
}

interface Props extends ScreenProps<'AgainstVoucherSearchScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  searchText: string;
  /** Filters by the search text. Absent without one, so that all vouchers are shown. */
  filterRows?: (vouchers: readonly AgainstVoucherRow[]) => readonly AgainstVoucherRow[];
}

const withNumber = (searchText: string) => (vouchers: readonly AgainstVoucherRow[]) =>
  vouchers.filter(({ voucherNo }) => nameIncludes(voucherNo, searchText));

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, searchText: '' };

  private accountId = this.getNavigationParam('accountId');
  private source = openVoucherPages(this.accountId, openVouchersOf(this.accountId));

  override render() {
    const { searchText, filterRows } = this.state;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          onBackPress={this.goBack}
          onChangeText={this.onChangeText}
          placeholder={AppStrings.againstVoucherSearchPlaceholder}
          searchText={searchText}
        />
        <PagedList
          filterRows={filterRows}
          keyExtractor={idOf}
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          renderEmptyList={this.renderNotFound}
          renderItem={this.renderRow}
          source={this.source}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderNotFound = () =>
    this.state.searchText ? <SearchNotFoundView searchText={this.state.searchText} /> : null;

  private renderRow = ({ item }: { item: AgainstVoucherRow }) => (
    <AgainstVoucherListRow data={item} onRowPress={this.onRowPress} />
  );

  private onChangeText = (text: string) => {
    const searchText = text.trimStart();
    this.setState({ searchText, filterRows: searchText ? withNumber(searchText) : undefined });
  };

  private onRowPress = (voucher: AgainstVoucherRow) =>
    this.props.dispatch(
      askForAmount({
        voucher,
        voucherType: this.getNavigationParam('voucherType'),
        amountLeft: this.getNavigationParam('amtLeftToBeRecorded'),
      }),
    );
}

/** Finds an open voucher of an account by its number. */
export const AgainstVoucherSearchScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
