import { createSelector } from '@reduxjs/toolkit';
import { StyleSheet, View } from 'react-native';
import type { Contact } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { PageSource } from '@/services/paging';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { AppImages } from '@/ui/images/AppImages';
import { ActionRow } from '@/ui/lists/ActionRow';
import { PagedList } from '@/ui/lists/PagedList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { TextLabel } from '@/ui/theme/TextLabel';
import { toMobileNumber } from '@/utils/mobileNumber';
import { ContactRow } from '../components/ContactRow';
import { contactPages } from '../contactPages';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ContactSearchScreen: {
      searchBy?: 'phone' | 'name';
      /**
       * Receives the chosen person. The search stays open until the callback closes it with `navigation.returnHere()`.
       */
      onRowSelect: (contact: Contact) => void;
      /** Receives the person whom the user has entered as a new contact. This person has not been saved yet. */
      onNewContactClick: (contact: Contact) => void;
      /** Removes contacts that the calling screen cannot use. */
      filterFunc?: (contacts: Contact[]) => Contact[];
    };
  }
}

interface Props extends ScreenProps<'ContactSearchScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  searchText: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, searchText: '' };

  private readonly searchBy = this.getNavigationParam('searchBy') ?? 'phone';
  private readonly source = sourceOf(this.getNavigationParam('filterFunc'));

  override render() {
    const { searchBy, source } = this;
    const { searchText } = this.state;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          keyboardType={searchBy === 'phone' ? 'numeric' : 'default'}
          onBackPress={this.goBack}
          onChangeText={(text) => this.setState({ searchText: text })}
          placeholder={`Search Contact by ${searchBy}`}
          searchText={searchText}
        />
        <PagedList
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          query={{ searchText: this.searchTerm, searchBy }}
          renderEmptyList={this.renderNotFound}
          renderItem={({ item }) => <ContactRow data={item} onPress={this.getNavigationParam('onRowSelect')} />}
          renderTop={this.renderAdd}
          source={source}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private get searchTerm() {
    const { searchText } = this.state;
    return this.searchBy === 'phone' ? toMobileNumber(searchText) : searchText.trim();
  }

  /** Offers to add a contact even if the search has found some, as these may be other people with a similar name. */
  private renderAdd = (found: readonly Contact[]) =>
    this.searchBy === 'name' && this.searchTerm && found.length > 0 ? (
      <ActionRow
        icon={AppImages.ADD_PARTY_BLUE_ICON}
        onClickItem={this.addContact}
        textColor={AppColors.blueGlossy}
        value={AppStrings.addContact}
      />
    ) : null;

  private renderNotFound = () => (
    <View style={styles.notFound}>
      <TextLabel style={styles.text} text="no contact found :(" />
      <PrimaryButton containerStyle={styles.add} onPress={this.addContact} title={AppStrings.addContact} />
    </View>
  );

  private addContact = () =>
    this.props.dispatch(
      navigationActions.showCreateContactScreen({
        onAddContactClick: this.getNavigationParam('onNewContactClick'),
        data: { phone: '', name: '', [this.searchBy]: this.searchTerm },
      }),
    );
}

const sourceOf = (filterFunc = (contacts: Contact[]) => contacts): typeof contactPages => {
  const shown = createSelector([(rows: readonly Contact[]) => rows], (rows) => filterFunc([...rows]));
  return {
    load: contactPages.load,
    pagesOf: (state) => {
      const pages = contactPages.pagesOf(state);
      return { ...pages, rows: shown(pages.rows) };
    },
  } satisfies PageSource<Contact, never>;
};

/** Searches the company's contacts by phone number or by name, and lets the user add a new one. */
export const ContactSearchScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  notFound: { flex: 1, alignItems: 'center', paddingTop: 40 },
  text: { color: AppColors.textGray, fontSize: 16 },
  add: { width: '50%', marginTop: 20 },
});
