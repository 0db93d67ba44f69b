import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { Party } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { SearchBar } from '@/ui/headers/SearchBar';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { AppImages } from '@/ui/images/AppImages';
import { PagedList } from '@/ui/lists/PagedList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { IconButton } from '../components/ChannelButtons';
import { contactPages } from '../contactPages';
import { isItems } from '../shareTarget';
import { type RecipientsProps, RecipientsScreen, type RecipientsState } from './RecipientsScreen';

interface State extends RecipientsState {
  isSearching: boolean;
  searchText: string;
  /** If not empty, only contacts of these parties are listed. */
  partyList: Party[];
}

class Screen extends RecipientsScreen<RecipientsProps, State> {
  override state: State = { isLoading: false, usedChannels: [], isSearching: false, searchText: '', partyList: [] };

  override render() {
    const { usedChannels, searchText, partyList } = this.state;
    return (
      <View style={styles.screen}>
        {this.renderHeader()}
        <PagedList
          emptyText="no contact found :("
          extraData={usedChannels}
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          query={{ searchText: searchText.trim(), searchBy: 'name', partyList }}
          renderItem={this.renderPerson}
          source={contactPages}
        />
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private renderHeader() {
    const { isSearching, searchText, partyList } = this.state;
    if (isSearching) {
      return (
        <>
          <AppStatusBar />
          <SearchHeader
            onBackPress={() => this.setState({ isSearching: false })}
            onChangeText={(text) => this.setState({ searchText: text })}
            placeholder="Search Contact by Name"
            searchText={searchText}
          />
        </>
      );
    }
    return (
      <>
        <CommonHeader
          enableBackButton
          navigation={this.props.navigation}
          rightComponents={<FilterNavButton isApplied={partyList.length > 0} onPress={this.chooseParties} />}
          title={AppStrings.shareContacts}
        />
        <View style={styles.search}>
          <SearchBar
            onSearchBarPress={() => this.setState({ isSearching: true })}
            style={styles.bar}
            text={searchText}
          />
          {!isItems(this.target) && (
            <IconButton label="Phone book" onPress={this.openPhoneBook} picture={AppImages.PHONEBOOK_ICON} />
          )}
        </View>
      </>
    );
  }

  private chooseParties = () =>
    this.props.dispatch(
      navigationActions.showPartySearchScreen({
        mode: AppStrings.multiple,
        partyList: this.state.partyList,
        onRowSelect: (partyList: Party[]) => this.setState({ partyList, isSearching: false }),
      }),
    );

  private openPhoneBook = () => this.props.dispatch(navigationActions.showDirShareContactScreen(this.target));
}

/** Shares a voucher, a statement or items with people from the company's contacts. */
export const ShareContactScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  search: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: AppTheme.edge },
  bar: { flex: 1 },
});
