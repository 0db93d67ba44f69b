import { navigationActions } from '@/navigation/navigationActions';
import type { Party } from '@/parties/types';
import { FilterTypes } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonList } from '@/ui/lists/CommonList';
import { FilterKindRow } from '../components/FilterKindRow';
import type { ItemCollection, ItemGroup } from '../types';

/** The format in which the group picker returns its choice. */
interface ChosenGroup {
  item: ItemGroup;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemListFilterScreen: {
      /** The filters to show, in this order. */
      filterTypes: readonly FilterTypes[];
      onItemsFilterApply?: (chosen: {
        parties: Party[];
        itemGroup?: ChosenGroup;
        itemCollection?: ItemCollection;
      }) => void;
      selectedParties?: Party[];
      selectedItemGroup?: ChosenGroup;
      selectedItemCollection?: ItemCollection;
      multiplePartySelectAllowed?: boolean;
      itemsCollectionsData?: ItemCollection[];
      itemsGroupListingData?: ItemGroup[];
    };
  }
}

interface Props extends ScreenProps<'ItemListFilterScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  selectedParties: Party[];
  selectedItemGroup?: ChosenGroup;
  selectedItemCollection?: ItemCollection;
}

const ITEM_FILTER_ENUM = {
  PARTY: { index: 1, text: 'Party', enabled: true, actionKey: 1 },
  ITEM_GROUP: { index: 2, text: 'Item Group', enabled: true, actionKey: 2 },
  ITEM_COLLECTION: { index: 3, text: 'Collection', enabled: true, actionKey: 3 },
} as const;

type FilterKind = keyof typeof ITEM_FILTER_ENUM;

const isKind = (type: string): type is FilterKind => type in ITEM_FILTER_ENUM;

const namesOf = ([first, ...others]: readonly Party[]): string => {
  if (!first) return '';
  return others.length > 0 ? `${first.name} +${others.length} others` : first.name;
};

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    selectedParties: this.getNavigationParam('selectedParties') ?? [],
    selectedItemGroup: this.getNavigationParam('selectedItemGroup'),
    selectedItemCollection: this.getNavigationParam('selectedItemCollection'),
  };

  override render() {
    const { selectedParties, selectedItemGroup, selectedItemCollection } = this.state;
    const rows = {
      PARTY: { choice: namesOf(selectedParties), pick: this.pickParty },
      ITEM_GROUP: { choice: selectedItemGroup?.item.name, pick: this.pickGroup },
      ITEM_COLLECTION: { choice: selectedItemCollection?.name, pick: this.pickCollection },
    };
    return this.renderForm(
      {
        title: AppStrings.filters,
        action: AppStrings.apply,
        onAction: this.apply,
        leavesWithoutAsking: true,
        isList: true,
      },
      <CommonList
        data={[...new Set<string>(this.getNavigationParam('filterTypes'))].filter(isKind)}
        extraData={this.state}
        keyExtractor={(kind) => kind}
        renderItem={({ item: kind }) => (
          <FilterKindRow choice={rows[kind].choice} onPress={rows[kind].pick} title={ITEM_FILTER_ENUM[kind].text} />
        )}
      />,
    );
  }

  private pickParty = () =>
    this.props.dispatch(
      navigationActions.showPartySearchScreen({
        relationType: 'vendor',
        onRowSelect: (party: Party) =>
          this.setState(({ selectedParties }) => {
            const isNew = selectedParties.every(({ id }) => id !== party.id);
            const isAdded = this.getNavigationParam('multiplePartySelectAllowed') && isNew;
            return { selectedParties: isAdded ? [...selectedParties, party] : [party] };
          }),
      }),
    );

  private pickGroup = () =>
    this.props.dispatch(
      navigationActions.showItemGroupListingScreen({
        onDonePress: (selectedItemGroup: ChosenGroup) => this.setState({ selectedItemGroup }),
      }),
    );

  private pickCollection = () =>
    this.props.dispatch(
      navigationActions.showItemCollectionListingScreen({
        itemsCollectionsData: this.getNavigationParam('itemsCollectionsData') ?? [],
        onItemCollectionSelect: (selectedItemCollection) => this.setState({ selectedItemCollection }),
      }),
    );

  private apply = () => {
    const {
      selectedParties: parties,
      selectedItemGroup: itemGroup,
      selectedItemCollection: itemCollection,
    } = this.state;
    this.getNavigationParam('onItemsFilterApply')?.({ parties, itemGroup, itemCollection });
    this.goBack();
  };
}

/** Filters a list of items by party, item group and collection. */
export const ItemListFilterScreen = connectScreen(() => ({}))(Screen);
