import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { AppImages } from '@/ui/images/AppImages';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { ActionRow } from '@/ui/lists/ActionRow';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { isSame, toggled } from '@/utils/lists';
import { toMobileNumber } from '@/utils/mobileNumber';
import { isSameName } from '@/utils/names';
import { validatePhoneNumber } from '@/utils/validation';
import { PartyNotFoundView } from '../components/PartyNotFoundView';
import { PartyPickerRow } from '../components/PartyPickerRow';
import { partyActions } from '../partyActions';
import { partySearchPages } from '../partyLists';
import type { Party, PartyRelation } from '../types';

interface PartySearchParams {
  /**
   * Receives the chosen party or, in mode "multiple", an array of parties. It is declared as a method, so that
   * TypeScript accepts callbacks that take only one of the two.
   */
  onRowSelect(picked: Party | Party[]): void;
  /** `AppStrings.single` or `AppStrings.multiple`. */
  mode?: string;
  /** The parties that are ticked when the screen opens. */
  partyList?: Party[];
  /** Preselected if the user adds a new party, such as "vendor" when the calling screen needs a supplier. */
  relationType?: PartyRelation;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    PartySearchScreen: PartySearchParams;
  }
}

interface Props extends ScreenProps<'PartySearchScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  searchText: string;
  /** The ticked parties, in the order in which the user ticked them. */
  partyList: Party[];
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    searchText: '',
    partyList: this.getNavigationParam('partyList') ?? [],
  };

  private list = createRef<PagedListHandle>();
  private isMultiple = this.getNavigationParam('mode') === AppStrings.multiple;

  override handleBackClickEvent = () => this.goBack();

  override componentWillUnmount() {
    super.componentWillUnmount();
    // The search has replaced the rows of the party list. Load them again, so that the next search does not open empty.
    if (this.state.searchText) this.props.dispatch(partyActions.getPartiesList({ loadedBy: 'closed party search' }));
  }

  override render() {
    const { searchText, partyList } = this.state;
    return (
      <View style={styles.screen}>
        {this.isMultiple ? this.renderHeader() : <AppStatusBar />}
        <SearchHeader
          onBackPress={this.isMultiple ? undefined : this.goBack}
          onChangeText={this.onChangeText}
          onClear={this.onClear}
          placeholder={AppStrings.enterPartyNamePlaceHolder}
          searchText={searchText}
        />
        <PagedList
          extraData={partyList}
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          query={{ searchText }}
          ref={this.list}
          renderEmptyList={this.renderNotFound}
          renderItem={this.renderRow}
          renderTop={this.renderAdd}
          rowHeight={121}
          showsHeldRows
          source={partySearchPages}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderHeader() {
    return (
      <CommonHeader
        enableBackButton
        navigation={this.props.navigation}
        rightComponents={
          <>
            <NavBarTextButton onPress={() => this.pick([])} title="RESET" />
            <NavBarTextButton onPress={() => this.pick(this.state.partyList)} title="DONE" />
          </>
        }
        title={AppStrings.selectParty}
      />
    );
  }

  private renderRow = ({ item }: { item: Party }) => {
    if (!this.isMultiple) return <PartyPickerRow data={item} onPress={this.pick} />;
    const isChecked = this.state.partyList.some(isSame(item));
    return (
      <PartyPickerRow
        data={item}
        onPress={this.toggle}
        rightComponent={
          <CheckBox
            accessibilityLabel={item.name}
            checkBoxColor={isChecked ? AppTheme.primaryAppColor : AppTheme.greyIconColor}
            isChecked={isChecked}
            onClick={() => this.toggle(item)}
            style={styles.tick}
          />
        }
      />
    );
  };

  /**
   * Offers to add a party, unless one with the typed name was found. While no name is typed, only a search for a single
   * party offers this. An empty list has its own button for it.
   */
  private renderAdd = (found: readonly Party[]) => {
    const { newName, isMultiple } = this;
    const isFound = newName
      ? found.some(({ name, aliasName }) => isSameName(name, newName) || isSameName(aliasName, newName))
      : isMultiple;
    if (found.length === 0 || isFound) return null;
    return (
      <ActionRow
        icon={AppImages.ADD_PARTY_BLUE_ICON}
        onClickItem={this.onAddParty}
        textColor={AppColors.blueGlossy}
        value={AppStrings.partyAddNew}
      />
    );
  };

  /** The typed text as the name of a new party. Empty if the user has searched for a phone number. */
  private get newName() {
    const text = this.state.searchText.trim();
    return validatePhoneNumber(toMobileNumber(text)) ? '' : text;
  }

  private renderNotFound = ({ searchText }: { searchText: string }) => (
    <PartyNotFoundView searchText={searchText}>
      <PrimaryButton containerStyle={styles.add} onPress={this.onAddParty} title={AppStrings.partyAddNew} />
    </PartyNotFoundView>
  );

  private onChangeText = (text: string) => this.setState({ searchText: text.trimStart() });

  private onClear = () => this.setState({ searchText: '' });

  private toggle = (party: Party) => this.setState(({ partyList }) => ({ partyList: toggled(partyList, party) }));

  /** Closes this screen first, because `onRowSelect` may open another one. */
  private pick = (picked: Party | Party[]) => {
    this.goBack();
    this.getNavigationParam('onRowSelect')(picked);
  };

  private onAddParty = () =>
    this.props.dispatch(
      navigationActions.showAddPartyBasicDetails({
        title: AppStrings.addParty,
        mode: 'ADD',
        businessName: this.newName,
        relationType: this.getNavigationParam('relationType'),
        onSuccessCreation: () => this.list.current?.reload(),
      }),
    );
}

/** Lets the user pick a party, or several, and passes them to the calling screen. */
export const PartySearchScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  tick: { minWidth: 44, minHeight: 120, paddingHorizontal: 14 },
  add: { width: '50%' },
});
