import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { searchActions } from '@/services/globalActions';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { CommonList } from '@/ui/lists/CommonList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import type { VoucherSearchResult } from '../model/saved/listTypes';

/** `onSearch` has to store its hits in the slice `search`. This screen reads them from there. */
interface SearchScreenParams {
  searchInputPlaceholder: string;
  onSearch: (search: Callbacks & { searchText: string }) => void;
  listRowComponent: ComponentType<{ data: VoucherSearchResult; onPress?: (hit: VoucherSearchResult) => void }>;
  searchNotFoundComponent: ComponentType<{ searchText: string }>;
  onRowSelect?: (hit: VoucherSearchResult) => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    Search: SearchScreenParams;
  }
}

interface Props extends ScreenProps<'Search'> {
  dispatch: AppDispatch;
  searchResults: VoucherSearchResult[];
}

interface State extends ScreenState {
  searchText: string;
  /** Why the search failed. */
  failure?: string;
}

const NO_HITS: VoucherSearchResult[] = [];

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, searchText: '' };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(searchActions.clearSearch());
  }

  /** Searches again, because the user may have changed or deleted one of the vouchers meanwhile. */
  protected override onReturn = () => this.search();

  override render() {
    const { searchResults } = this.props;
    const { searchText, isLoading, failure } = this.state;
    const NotFound = this.getNavigationParam('searchNotFoundComponent');
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          onBackPress={this.onBackPress}
          onChangeText={this.onChangeText}
          placeholder={this.getNavigationParam('searchInputPlaceholder')}
          searchText={searchText}
        />
        <CommonList
          data={searchText ? searchResults : NO_HITS}
          extraData={searchText}
          failure={failure}
          isRefreshing={isLoading}
          onRetry={this.search}
          renderEmptyList={() => (searchText ? <NotFound searchText={searchText} /> : null)}
          renderItem={this.renderRow}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: VoucherSearchResult }) => {
    const Row = this.getNavigationParam('listRowComponent');
    return <Row data={item} onPress={this.getNavigationParam('onRowSelect')} />;
  };

  private onBackPress = () => {
    this.props.dispatch(searchActions.clearSearch());
    this.goBack();
  };

  private onChangeText = (text: string) => {
    const searchText = text.trimStart();
    this.setState({ searchText }, this.search);
  };

  private search = () => {
    const { searchText } = this.state;
    const isCurrent = () => this.state.searchText === searchText;
    this.setState({ isLoading: searchText !== '', failure: undefined });
    if (!searchText) return this.props.dispatch(searchActions.clearSearch());
    this.getNavigationParam('onSearch')({
      searchText,
      onSuccess: () => isCurrent() && this.hideLoader(),
      onFailure: (failure) => {
        if (!isCurrent()) return;
        // Otherwise the hits for the previous text would look like hits for this one.
        this.props.dispatch(searchActions.clearSearch());
        this.setState({ isLoading: false, failure });
      },
    });
  };
}

/** Sends a new search whenever the text changes. */
export const Search = connectScreen(({ search: { searchResults } }) => ({ searchResults }))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
