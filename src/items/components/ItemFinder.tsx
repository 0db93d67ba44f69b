import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { useSelector } from 'react-redux';
import { companiesActions } from '@/company/companiesActions';
import { navigationActions } from '@/navigation/navigationActions';
import type { Navigation } from '@/navigation/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch, AppState } from '@/services/state';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { nameIncludes } from '@/utils/names';
import { searchCredentials } from '../hostedItemSearch';
import { isFiltering, toItemListOptions } from '../itemListQuery';
import { foundItemPages } from '../itemLists';
import { itemsActions } from '../itemsActions';
import type { InventoryItem, ItemGroup, ItemListFilter } from '../types';
import { ITEM_ROW_HEIGHT } from './ItemListRow';
import { ItemSearchBox } from './ItemSearchBox';
import { NoItems } from './NoItems';

export interface ItemFinderHandle {
  reload: () => void;
  /** Clears the search and the filter, so that an item that was just created is listed. */
  restart: () => void;
  /** Searches for the new name of a renamed item, if the current search text no longer finds it. */
  showRenamedItem: (name: string) => void;
}

interface ItemFinderProps {
  navigation: Pick<Navigation, 'addListener' | 'goBack' | 'isFocused'>;
  dispatch: AppDispatch;
  placeholder?: string;
  /** Restricts the list to the items of this group. */
  onlyGroupId?: string;
  /** The group whose attributes the filter offers. */
  group?: ItemGroup;
  renderItem: (row: { item: InventoryItem }) => ReactElement;
  /** As in `FlatList`: the rows are rendered again when this value changes. */
  extraData: unknown;
  renderListHeader?: () => ReactElement;
  /**
   * Called with the search text when the user wants to add a new item. Without this callback there is no button for it.
   */
  onAddItem?: (name: string) => void;
  onFailure: (message?: string) => void;
  /** Applied to the rows while the user has neither typed a search text nor set a filter. */
  filterRows?: (rows: readonly InventoryItem[]) => readonly InventoryItem[];
  /** Rendered between the search box and the rows. */
  renderTop?: (rows: readonly InventoryItem[], name: string, isSearching: boolean) => ReactNode;
  /** Rendered over the bottom of the list. */
  renderBottom?: (rows: readonly InventoryItem[]) => ReactNode;
  ref?: Ref<ItemFinderHandle>;
}

const emptySearch = { text: '', isBarcode: false, filter: {} as ItemListFilter };

/** A list of items with a search box and a filter. The hosted search finds items by text, the backend filters them. */
export const ItemFinder = ({
  navigation,
  dispatch,
  placeholder,
  onlyGroupId,
  group,
  renderItem,
  extraData,
  renderListHeader,
  onAddItem,
  onFailure,
  filterRows,
  renderTop,
  renderBottom,
  ref,
}: ItemFinderProps) => {
  const list = useRef<PagedListHandle>(null);
  const [{ text, isBarcode, filter }, setSearch] = useState(emptySearch);
  const change = (changed: Partial<typeof emptySearch>) => setSearch((search) => ({ ...search, ...changed }));

  const canSearch = useSelector(({ companies }: AppState) => searchCredentials(companies.alogliaConfig) !== undefined);
  useEffect(() => {
    // Tries again to load the search credentials, as this may have failed when the company was opened.
    if (!canSearch) dispatch(companiesActions.getAlgoliaToken());
  }, [canSearch, dispatch]);

  const searchText = canSearch ? text.trimStart() : '';
  const name = isBarcode ? '' : searchText.trim();
  const isFiltered = isFiltering(toItemListOptions(filter));
  const query = searchText
    ? { searchText, isBarcode, itemGroupId: onlyGroupId, selectedItemType: filter.selectedItemType }
    : toItemListOptions(filter, onlyGroupId);

  const reloadFirstPage = useEffectEvent(() => {
    if (searchText || isFiltered) dispatch(itemsActions.getItemsListWithFilter({ loadedBy: 'closed item search' }));
  });
  // Loads all items again on closing, so that the next search begins with their first page, not with an empty screen.
  useEffect(() => () => reloadFirstPage(), []);

  const reload = () => list.current?.reload();
  const restart = () => setSearch(emptySearch);
  const showRenamedItem = (newName: string) => {
    if (!nameIncludes(newName, name)) change({ text: newName });
  };
  useImperativeHandle(ref, () => ({ reload, restart, showRenamedItem }));

  const onChangeText = (typed: string) => {
    if (typed && !text && !canSearch) onFailure(AppStrings.itemSearchNotSetUp);
    change(typed ? { text: typed } : { text: '', filter: {} });
  };

  const openFilter = () =>
    dispatch(
      navigationActions.showNewItemListFilterScreen({
        ...filter,
        postFilterAction: (chosen: ItemListFilter) => change({ text: '', filter: chosen }),
        itemAttributeConfig: group?.itemAttributeConfig,
        forAllItems: !onlyGroupId,
        mode: AppConstants.ITEMS_LIST_FILTER_MODE.ITEM_SEARCH_LIST,
      }),
    );

  const forgetQuantities = useCallback(() => dispatch(itemsActions.forgetItemQuantities()), [dispatch]);
  const renderEmptyList = useCallback(
    (asked: typeof query) => <NoItems onAdd={onAddItem && (() => onAddItem(name))} query={asked} />,
    [onAddItem, name],
  );

  return (
    <>
      <ItemSearchBox
        isBarcode={isBarcode}
        // While there is a search text, only the item type of the filter is applied.
        isFiltered={searchText ? isFiltering({ selectedItemType: filter.selectedItemType }) : isFiltered}
        onBackPress={navigation.goBack}
        onBarcodeClick={() => change({ isBarcode: !isBarcode })}
        onChangeText={onChangeText}
        onFilterClick={openFilter}
        placeholder={placeholder ?? (isBarcode ? AppStrings.enterItemsBar : AppStrings.enterItemsNam)}
        text={text}
      />
      <PagedList
        extraData={extraData}
        filterRows={searchText || isFiltered ? undefined : filterRows}
        navigation={navigation}
        onFailure={onFailure}
        onRefresh={forgetQuantities}
        query={query}
        ref={list}
        renderBottom={renderBottom}
        renderEmptyList={renderEmptyList}
        renderItem={renderItem}
        renderListHeader={renderListHeader}
        renderTop={
          renderTop && ((rows: readonly InventoryItem[], isSearching: boolean) => renderTop(rows, name, isSearching))
        }
        rowHeight={ITEM_ROW_HEIGHT}
        showsHeldRows
        source={foundItemPages}
        typingPause={0}
      />
    </>
  );
};
