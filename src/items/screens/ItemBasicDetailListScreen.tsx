import { createRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { FloatingActionButton } from '@/ui/buttons/FloatingActionButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { AppImages } from '@/ui/images/AppImages';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { floatingStyle } from '@/ui/theme/commonStyles';
import { ItemGroupSheet, type ItemGroupSheetHandle } from '../components/ItemGroupSheet';
import { ItemListRow } from '../components/ItemListRow';
import { ItemsTopBar } from '../components/ItemsTopBar';
import { itemGroupLabel } from '../itemGroups';
import { forOtherGroup, isFiltering, toItemListOptions } from '../itemListQuery';
import { itemPages } from '../itemLists';
import { itemsActions } from '../itemsActions';
import type { InventoryItem, ItemGroup, ItemListFilter } from '../types';
import { ItemSelectionScreen, type ItemSelectionState, noSelection } from './ItemSelectionScreen';

const { DEFAULT, SELECT } = AppConstants.ITEMS_LIST_MODE;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemBasicDetailListScreen: { item: ItemGroup; headertitle?: string };
  }
}

interface Props extends ScreenProps<'ItemBasicDetailListScreen'> {
  dispatch: AppDispatch;
  itemsGroupListing: ItemGroup[];
}

interface State extends ItemSelectionState {
  ItemListmode: ValueOf<'ITEMS_LIST_MODE'>;
  /** The open group. Kept while the items of all groups are listed. */
  selectedItemGrp: ItemGroup;
  fetchAllItems: boolean;
  filter: ItemListFilter;
  /** React key of the list. A new number starts a new list, for another group or filter. */
  listNo: number;
  /** What choosing a group in the sheet does: list its items, or create an item in it. */
  itemGrpListMode: string;
}

class Screen extends ItemSelectionScreen<Props, State> {
  override state: State = {
    ...noSelection,
    ItemListmode: DEFAULT,
    selectedItemGrp: this.getNavigationParam('item'),
    fetchAllItems: false,
    filter: { selectedItemType: AppStrings.all },
    listNo: 0,
    itemGrpListMode: AppStrings.selection,
  };

  private list = createRef<PagedListHandle>();
  private groupSheet = createRef<ItemGroupSheetHandle>();

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(itemsActions.resetAttrList());
    this.props.dispatch(itemsActions.resetAttrValueList());
  }

  override handleBackClickEvent = () => {
    if (this.state.ItemListmode === SELECT) this.setMode(DEFAULT);
    else this.goBack();
  };

  override onNavBarMultiSelectBtnClick = () => this.setMode(this.state.ItemListmode === SELECT ? DEFAULT : SELECT);

  private setMode = (ItemListmode: State['ItemListmode']) => {
    this.selectNone();
    this.setState({ ItemListmode });
  };

  // The list

  protected reload = () => this.list.current?.reload();

  override onNavBarFilterClick = () => {
    const { selectedItemGrp, fetchAllItems, filter } = this.state;
    const { ITEM_LIST, ITEM_LIST_GROUP_MODE } = AppConstants.ITEMS_LIST_FILTER_MODE;
    this.props.dispatch(
      navigationActions.showNewItemListFilterScreen({
        ...filter,
        postFilterAction: (chosen) => this.setState(({ listNo }) => ({ filter: chosen, listNo: listNo + 1 })),
        itemAttributeConfig: selectedItemGrp.itemAttributeConfig,
        forAllItems: fetchAllItems,
        mode: fetchAllItems ? ITEM_LIST : ITEM_LIST_GROUP_MODE,
      }),
    );
  };

  private onSearchClick = (listed: readonly InventoryItem[]) => {
    const { selectedItemGrp, selectedItems } = this.state;
    this.props.dispatch(
      navigationActions.showInventoryItemsSearch({
        isItemSearch: true,
        itemGroupId: selectedItemGrp.id,
        forAllItems: true,
        selectedItems,
        unseenItems: this.selectedExcept(listed),
        onSearchDone: (found: InventoryItem[]) => {
          this.setMode(found.length > 0 ? SELECT : DEFAULT);
          this.select([...found]);
        },
      }),
    );
  };

  // Groups

  private openGroups = (itemGrpListMode: string) => {
    this.setState({ itemGrpListMode });
    this.groupSheet.current?.openSheet();
  };

  private onGroupSelect = (group?: ItemGroup) => {
    if (this.state.itemGrpListMode === AppStrings.selection) this.openGroup(group);
    else if (group) this.createItemIn(group);
  };

  private openGroup = (group?: ItemGroup) =>
    this.setState(({ selectedItemGrp, filter, listNo }) => ({
      selectedItemGrp: group ?? selectedItemGrp,
      fetchAllItems: !group,
      filter: forOtherGroup(filter),
      listNo: listNo + 1,
    }));

  private onAddClick = () => {
    if (this.state.fetchAllItems) this.openGroups(AppStrings.creation);
    else this.createItemIn(this.state.selectedItemGrp);
  };

  protected override groupOf = (item: InventoryItem) => {
    const { fetchAllItems, selectedItemGrp } = this.state;
    return fetchAllItems ? this.props.itemsGroupListing.find(({ id }) => id === item.itemGroupId) : selectedItemGrp;
  };

  // Selected items

  private onRowPress = ({ item }: { item: InventoryItem }) => {
    if (this.state.ItemListmode === SELECT) this.toggle(item);
    else this.onEditItemRowPress(item);
  };

  private onLongPress = ({ item }: { item: InventoryItem }) => {
    if (this.state.ItemListmode === SELECT) return this.toggle(item);
    this.setMode(SELECT);
    this.select([item]);
  };

  protected onFinished() {
    this.reload();
  }

  protected override onLabelled() {
    this.setMode(DEFAULT);
    this.reload();
  }

  override render() {
    const { navigation } = this.props;
    const { ItemListmode, selectedItemGrp, fetchAllItems, listNo, filter } = this.state;
    const isSelecting = ItemListmode === SELECT;
    const query = toItemListOptions(filter, fetchAllItems ? undefined : selectedItemGrp.id);
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <>
              <FilterNavButton isApplied={isFiltering(query)} onPress={this.onNavBarFilterClick} />
              {this.getNavBarMultiSelectButton()}
            </>
          }
          title={fetchAllItems ? 'All Items' : itemGroupLabel(selectedItemGrp)}
        />
        <View style={styles.screen}>
          <PagedList
            extraData={this.state}
            floatingButton={isSelecting ? null : this.addButton}
            key={listNo}
            navigation={navigation}
            onFailure={this.showErrorUI}
            onRefresh={this.forgetQuantities}
            query={query}
            ref={this.list}
            renderBottom={isSelecting ? this.renderBottom : undefined}
            renderItem={this.renderRow}
            renderTop={this.renderTop}
            source={itemPages}
          />
          {this.renderPictures()}
        </View>
        <ItemGroupSheet
          offersAll={this.state.itemGrpListMode === AppStrings.selection}
          onSelect={this.onGroupSelect}
          ref={this.groupSheet}
        />
        {this.renderItemActions()}
        {this.renderMessageLoader()}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  // Always the same element, because a new one would render the whole list again.
  private addButton = (
    <FloatingActionButton
      accessibilityLabel="Add item"
      buttonPosition={floatingStyle}
      image={AppImages.FLOATING_PLUS}
      onPress={this.onAddClick}
    />
  );

  private renderTop = (items: readonly InventoryItem[]) => (
    <ItemsTopBar onSearch={() => this.onSearchClick(items)} onSelectGroup={() => this.openGroups(AppStrings.selection)}>
      {this.state.ItemListmode === SELECT && this.renderSelectAll(items)}
    </ItemsTopBar>
  );

  private renderBottom = (listed: readonly InventoryItem[]) =>
    this.renderSelection(listed, (items) => ({ action: undefined, tools: this.renderTools(items) }));

  private renderRow = ({ item }: { item: InventoryItem }) => (
    <ItemListRow
      {...this.rowOf(item)}
      allowSelection={this.state.ItemListmode === SELECT}
      onCheckboxPress={this.onRowPress}
      onLongPress={this.onLongPress}
      onPress={this.onRowPress}
    />
  );

  private renderTools(items: InventoryItem[]) {
    const actions = this.selectionActions(items);
    return [AppStrings.applyCatalogueLabel, AppStrings.shareItems, AppStrings.deleteItem, AppStrings.printSkuLabel].map(
      (tool) => {
        const action = actions.find(({ text }) => text === tool);
        return (
          action && (
            <Touchable
              accessibilityLabel={tool}
              accessibilityRole="button"
              key={tool}
              onPress={action.onPress}
              style={styles.tool}
            >
              <Image source={action.icon} style={styles.icon} tintColor={AppColors.white} />
            </Touchable>
          )
        );
      },
    );
  }
}

/** Lists the items of one group, to edit one of them or to select several. */
export const ItemBasicDetailListScreen = connectScreen(({ items }) => ({
  itemsGroupListing: items.itemsGroupListing,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // Wide enough for a finger, together with the gap between the buttons.
  tool: { width: 28, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22, resizeMode: 'contain' },
});
