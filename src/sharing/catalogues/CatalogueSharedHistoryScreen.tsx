import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import type { Branch } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { SearchBar } from '@/ui/headers/SearchBar';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import type { SharedCatalogue } from '@/services/shares';
import { AppTheme } from '@/ui/theme/AppTheme';
import { cataloguePages } from './cataloguePages';
import { SharedCatalogueRow } from './SharedCatalogueRow';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  branches: Branch[];
}

interface State extends ScreenState {
  /** Whether the search box replaces the header. */
  hideHeader: boolean;
  /** The text in the search box. Kept when the search closes, for the next one. */
  searchText: string;
  /** The text that filters the list. */
  searchString: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, hideHeader: false, searchText: '', searchString: '' };

  private list = createRef<PagedListHandle>();

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(companiesActions.getBranches());
  }

  /** Loads the list again, as the user may have changed the items of a catalogue. */
  protected override onReturn = () => this.list.current?.reload();

  override handleBackClickEvent() {
    if (this.state.hideHeader) this.closeSearch();
    else this.goBack();
  }

  override render() {
    const { navigation, branches } = this.props;
    const { hideHeader, searchText, searchString } = this.state;
    return (
      <View style={styles.screen}>
        {hideHeader ? (
          <>
            <AppStatusBar />
            <SearchHeader
              onBackPress={this.closeSearch}
              onChangeText={(text) => this.setState({ searchText: text, searchString: text.trim() })}
              searchText={searchText}
            />
          </>
        ) : (
          <>
            <CommonHeader enableBackButton navigation={navigation} title={AppStrings.sharedCatalogHist} />
            <SearchBar onSearchBarPress={() => this.setState({ hideHeader: true })} style={styles.search} />
          </>
        )}
        <PagedList
          emptyText={AppStrings.dataNotFound}
          extraData={branches}
          navigation={navigation}
          onFailure={this.showErrorUI}
          query={{ searchString }}
          ref={this.list}
          renderItem={this.renderRow}
          source={cataloguePages}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: SharedCatalogue }) => {
    const { branches } = this.props;
    const branch = branches.find(({ id }) => id === item.iBranchId) ?? branches[0];
    return <SharedCatalogueRow branchName={branch?.name ?? ''} data={item} onPress={this.openCatalogue} />;
  };

  private openCatalogue = (catalogueDetails: SharedCatalogue) =>
    this.props.dispatch(navigationActions.showSharedCatalogueShareScreen({ catalogueDetails }));

  private closeSearch = () => this.setState({ hideHeader: false, searchString: '' });
}

/** Lists all catalogues, which are public links to items of the company. */
export const CatalogueSharedHistoryScreen = connectScreen(({ companies: { branches } }) => ({ branches }))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  search: { paddingHorizontal: AppTheme.edge },
});
