import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CompanyAccount } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import { FloatingActionButton } from '@/ui/buttons/FloatingActionButton';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { SearchNavButton } from '@/ui/headers/SearchNavButton';
import { TitleMenu } from '@/ui/headers/TitleMenu';
import { AppImages } from '@/ui/images/AppImages';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { floatingStyle } from '@/ui/theme/commonStyles';
import { PartyListRow } from '../components/PartyListRow';
import { partyActions } from '../partyActions';
import { accountPages, accountToEntry, type PartyListEntry, partyPages } from '../partyLists';
import type { Party } from '../types';

const { PARTIES, ACCOUNTS } = AppConstants.PARTY_TAB_ACTIONS;

const lists = {
  [PARTIES]: {
    source: partyPages,
    emptyText: AppStrings.noParties,
    addLabel: 'Add party',
    statement: AppStrings.partyStatement,
  },
  [ACCOUNTS]: {
    source: accountPages,
    emptyText: AppStrings.noAccounts,
    addLabel: 'Add account',
    statement: AppStrings.accountStatement,
  },
};

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    PartiesListScreen: { enableMenuButton?: boolean };
  }
}

interface Props extends ScreenProps<'PartiesListScreen'> {
  dispatch: AppDispatch;
  /** The label of the chosen filter, such as "Customer". */
  partyType: string;
}

interface State extends ScreenState {
  listName: keyof typeof lists;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, listName: PARTIES };

  private list = createRef<PagedListHandle>();

  override componentDidMount() {
    super.componentDidMount();
    localStorageHelper.setStorageItem({ key: StorageKeys.FROM_LOGIN, value: '' }).catch(() => undefined);
  }

  override render() {
    const { navigation, partyType } = this.props;
    const { listName } = this.state;
    const { source, emptyText, addLabel } = lists[listName];
    const isFiltered = partyType !== AppConstants.ALL_FILTER;
    return (
      <View style={styles.screen}>
        <TabScreenHeader
          enableMenuButton={this.getNavigationParam('enableMenuButton')}
          navigation={navigation}
          rightComponents={
            <>
              {listName === PARTIES && <FilterNavButton isApplied={isFiltered} onPress={this.onFilterClick} />}
              <SearchNavButton onPress={this.onSearchClick} />
            </>
          }
          titleComponent={<TitleMenu onChange={this.onListChange} titles={[PARTIES, ACCOUNTS]} value={listName} />}
        />
        <PagedList
          emptyText={listName === PARTIES && isFiltered ? AppStrings.noPartiesFound : emptyText}
          floatingButton={
            <FloatingActionButton
              accessibilityLabel={addLabel}
              buttonPosition={floatingStyle}
              image={AppImages.ADD_PARTY_ICON}
              onPress={this.onCreateBtnPress}
            />
          }
          key={`${listName} ${partyType}`}
          keyExtractor={keyOfEntry}
          navigation={navigation}
          onFailure={this.showErrorUI}
          ref={this.list}
          renderItem={this.renderRow}
          rowHeight={73}
          source={source}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: PartyListEntry }) => (
    <PartyListRow data={item} onPress={this.onPartiesRowPress} />
  );

  private reload = () => this.list.current?.reload();

  private onListChange = (listName: keyof typeof lists) => {
    if (listName === this.state.listName) this.reload();
    else this.setState({ listName });
  };

  private onPartiesRowPress = ({ id, refAccountId, name }: PartyListEntry) => {
    const { dispatch } = this.props;
    const { statement } = lists[this.state.listName];
    dispatch(partyActions.clearPreviousPartyDetail());
    dispatch(
      navigationActions.showAccountStatement({
        title: statement,
        statementType: statement,
        partyId: id,
        accountId: refAccountId,
        accountName: name,
      }),
    );
  };

  private onSearchClick = () => {
    const { showPartySearchScreen, showAccountsSearchScreen } = navigationActions;
    const onAccountSelect = (account: CompanyAccount) => this.onPartiesRowPress(accountToEntry(account));
    this.props.dispatch(
      this.state.listName === PARTIES
        ? showPartySearchScreen({ onRowSelect: (party: Party) => this.onPartiesRowPress(party) })
        : showAccountsSearchScreen({ onRowSelect: onAccountSelect }),
    );
  };

  private onFilterClick = () => this.props.dispatch(navigationActions.showPartyFilterScreen({}));

  private onCreateBtnPress = () => {
    const { showAddPartyBasicDetails, showAddAccountScreen } = navigationActions;
    this.props.dispatch(
      this.state.listName === PARTIES
        ? showAddPartyBasicDetails({ title: AppStrings.addParty, mode: 'ADD', onSuccessCreation: this.reload })
        : showAddAccountScreen(),
    );
  };
}

const keyOfEntry = ({ refAccountId, id }: PartyListEntry, position: number) => refAccountId ?? id ?? String(position);

/** The company's parties, or all of its ledger accounts. */
export const PartiesListScreen = connectScreen(({ parties }) => ({
  partyType: parties.partyListFilter.partyType.value,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
