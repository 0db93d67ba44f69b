import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import { withItemGroup } from '@/company/trackers';
import { navigationActions } from '@/navigation/navigationActions';
import { exitApp } from '@/platform/exitApp';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { AppDispatch } from '@/services/state';
import { FloatingActionButton } from '@/ui/buttons/FloatingActionButton';
import { AppImages } from '@/ui/images/AppImages';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { floatingStyle } from '@/ui/theme/commonStyles';
import { GroupUpdateWatch } from '../components/GroupUpdateWatch';
import { ItemGroupSheet, type ItemGroupSheetHandle } from '../components/ItemGroupSheet';
import { ITEM_ROW_HEIGHT, ItemListRow } from '../components/ItemListRow';
import { ItemsTabHeader } from '../components/ItemsTabHeader';
import { ItemsTopBar } from '../components/ItemsTopBar';
import { NoItems } from '../components/NoItems';
import { defaultItemGroup } from '../itemGroups';
import { forChangedGroup, forOtherGroup, isFiltering, type ItemListOptions, toItemListOptions } from '../itemListQuery';
import { itemPages } from '../itemLists';
import { getItemGrpDetail, itemsActions } from '../itemsActions';
import type { InventoryItem, ItemGroup, ItemListFilter } from '../types';
import { ItemSelectionScreen, type ItemSelectionState, noSelection } from './ItemSelectionScreen';

const { DEFAULT, SELECT, GROUP_MODE } = AppConstants.ITEMS_LIST_MODE;
const { ITEM_GROUP_DELETE } = AppConstants.ITEM_GROUP_ACTIONS;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsTabScreen: { showTabBar?: boolean };
  }
}

interface Props extends ScreenProps<'ItemsTabScreen'> {
  dispatch: AppDispatch;
  itemsGroupListing: ItemGroup[];
  listedItems: InventoryItem[];
}

interface State extends ItemSelectionState {
  ItemListmode: ValueOf<'ITEMS_LIST_MODE'>;
  /** The open group. Absent while the items of all groups are listed. */
  selectedItemGrp?: ItemGroup;
  filter: ItemListFilter;
  /** React key of the list. A new number starts a new list, for another group or filter. */
  listNo: number;
  showImageCarousel: boolean;
}

class Screen extends ItemSelectionScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'ItemsTabScreen'>) => ({
    tabBarVisible: navigation.getParam('showTabBar'),
  });

  override state: State = {
    ...noSelection,
    ItemListmode: DEFAULT,
    filter: { selectedItemType: AppStrings.all, showQty: false },
    listNo: 0,
    showImageCarousel: false,
  };

  private list = createRef<PagedListHandle>();
  private groupSheet = createRef<ItemGroupSheetHandle>();

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(configurationActions.getTax());
  }

  override componentDidUpdate() {
    const { navigation } = this.props;
    const showTabBar = this.state.ItemListmode === DEFAULT && !this.state.showImageCarousel;
    if ((navigation.getParam('showTabBar') ?? true) !== showTabBar) navigation.setParams({ showTabBar });
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(itemsActions.resetAttrList());
    this.props.dispatch(itemsActions.resetAttrValueList());
  }

  override handleBackClickEvent = () => {
    if (this.state.ItemListmode === DEFAULT) exitApp();
    else this.onBackPress();
  };

  private onBackPress = () => {
    if (this.state.ItemListmode === GROUP_MODE) this.openGroup(undefined);
    else this.endSelection();
  };

  // The list

  protected reload = () => this.list.current?.reload();

  private onFilterClick = () => {
    const { selectedItemGrp, filter } = this.state;
    this.closeSheets();
    const { ITEM_LIST, ITEM_LIST_GROUP_MODE } = AppConstants.ITEMS_LIST_FILTER_MODE;
    this.props.dispatch(
      navigationActions.showNewItemListFilterScreen({
        ...filter,
        postFilterAction: this.PostFilterAction,
        itemAttributeConfig: selectedItemGrp?.itemAttributeConfig,
        forAllItems: !selectedItemGrp,
        mode: selectedItemGrp ? ITEM_LIST_GROUP_MODE : ITEM_LIST,
      }),
    );
  };

  private PostFilterAction = (filter: ItemListFilter) => {
    const namesGroups = Boolean(filter.selectedItemGroup?.length);
    this.setState(({ listNo, selectedItemGrp, ItemListmode }) => ({
      filter,
      listNo: listNo + 1,
      selectedItemGrp: namesGroups ? undefined : selectedItemGrp,
      ItemListmode: namesGroups && ItemListmode === GROUP_MODE ? DEFAULT : ItemListmode,
    }));
  };

  private onSearchClick = (listed: readonly InventoryItem[]) => {
    this.props.dispatch(
      navigationActions.showInventoryItemsSearch({
        isItemSearch: true,
        itemGroupId: this.state.selectedItemGrp?.id,
        forAllItems: true,
        selectedItems: this.state.selectedItems,
        unseenItems: this.selectedExcept(listed),
        onSearchDone: this.onSearchDone,
      }),
    );
  };

  private onSearchDone = (found: InventoryItem[]) => {
    if (found.length === 0) return this.endSelection();
    this.select([...found]);
    this.setState({ ItemListmode: SELECT });
  };

  // Groups

  private reloadGroups = () => void this.props.dispatch(itemsActions.getItemGroupListing({}));

  private openGroup = (group?: ItemGroup) => {
    this.setState(({ ItemListmode, filter, listNo }) => ({
      selectedItemGrp: group,
      ItemListmode: ItemListmode === SELECT ? SELECT : group ? GROUP_MODE : DEFAULT,
      filter: forOtherGroup(filter),
      listNo: listNo + 1,
    }));
    this.props.dispatch(itemsActions.setItemGroup({ itemGrp: group }));
  };

  private createGroup = (groupName: string) =>
    this.showGroupForm(AppConstants.ITEM_GROUP_MODE.ITEM_GROUP_CREATION, groupName);

  private showGroupForm = (mode: ValueOf<'ITEM_GROUP_MODE'>, groupName?: string) => {
    this.props.dispatch(
      navigationActions.showItemGroupCreationScreen({ mode, groupName, onCreationSuccess: this.reloadGroups }),
    );
  };

  /** Loads the group before the form opens, as another phone may have changed its tax. */
  private onEditGroupClick = async () => {
    const { dispatch, navigation } = this.props;
    this.showMessageLoader();
    const { reply: itemGroup, failure } = await getItemGrpDetail({ itemGrpId: this.state.selectedItemGrp?.id ?? '' });
    if (!itemGroup) return this.endMessageLoader(failure);
    this.hideMessageLoader();
    if (!navigation.isFocused()) return;
    dispatch(
      navigationActions.showItemGroupCreationScreen({
        mode: AppConstants.ITEM_GROUP_MODE.ITEM_GROUP_EDIT,
        itemGroup,
        onCreationSuccess: this.onItemGroupEditSuccess,
      }),
    );
  };

  private onItemGroupEditSuccess = (saved: Partial<ItemGroup>) => {
    const { progressTracker: tracker } = saved;
    this.updateOpenGroup(saved);
    this.reload();
    if (!tracker || tracker.isCompleted) return;
    this.props.dispatch(companiesActions.updateCompanyTrackerList({ tracker: withItemGroup(tracker) }));
  };

  private updateOpenGroup = (changed: Partial<ItemGroup>) =>
    this.setState(({ selectedItemGrp, filter }) => ({
      selectedItemGrp: selectedItemGrp && { ...selectedItemGrp, ...changed },
      filter: selectedItemGrp ? forChangedGroup(filter, changed) : filter,
    }));

  /** The backend updates the items because their group has changed, so the group has to be loaded again too. */
  private onGroupUpdateBegin = () => {
    const itemGrpId = this.state.selectedItemGrp?.id;
    this.reloadGroups();
    if (!itemGrpId) return;
    void getItemGrpDetail({
      itemGrpId,
      onSuccess: (group) => {
        if (group.id === this.state.selectedItemGrp?.id) this.updateOpenGroup(group);
      },
    });
  };

  private onMenuClick = (entry: string) => {
    if (entry === ITEM_GROUP_DELETE) this.deleteGroup();
    else this.props.dispatch(navigationActions.showSharedCatalogueHistoryScreen());
  };

  private deleteGroup = () => {
    const { selectedItemGrp } = this.state;
    if (!selectedItemGrp) return;
    this.showMessageLoader();
    this.props.dispatch(
      itemsActions.deleteItemGroup({
        itemGroupId: selectedItemGrp.id,
        onSuccess: () => {
          this.reloadGroups();
          this.openGroup(undefined);
          this.endMessageLoader(AppStrings.grpSuccessDeleted);
        },
        onFailure: this.endMessageLoader,
      }),
    );
  };

  // Adding a new item

  private createItemClick = async () => {
    const { selectedItemGrp } = this.state;
    const groups = selectedItemGrp ? [selectedItemGrp] : await this.knownGroups();
    if (!groups) return;
    const group = defaultItemGroup(groups);
    if (group) this.createItemIn(group);
    else this.showGroupForm(AppConstants.ITEM_GROUP_MODE.GROUP_ITEM_CREATION);
  };

  // Selected items

  protected override groupOf = (item: InventoryItem) =>
    this.state.selectedItemGrp ?? this.props.itemsGroupListing.find(({ id }) => id === item.itemGroupId);

  private onItemRowSelect = ({ item }: { item: InventoryItem }) => {
    if (this.state.ItemListmode === SELECT) this.toggle(item);
    else this.openItemActions(item);
  };

  private onItemLongPress = ({ item }: { item: InventoryItem }) => {
    if (this.state.ItemListmode === SELECT) return this.toggle(item);
    this.startSelection();
    this.select([item]);
  };

  private startSelection = () => {
    this.closeSheets();
    this.setState({ ItemListmode: SELECT });
  };

  private endSelection = () => {
    this.selectNone();
    this.setState(({ selectedItemGrp }) => ({ ItemListmode: selectedItemGrp ? GROUP_MODE : DEFAULT }));
  };

  private closeSheets = () => {
    this.closeItemActions();
    this.groupSheet.current?.closeSheet();
  };

  protected onFinished() {
    this.endSelection();
    this.reload();
  }

  override render() {
    const { navigation, dispatch, listedItems } = this.props;
    const { ItemListmode, selectedItemGrp, selectedItems, listNo, filter } = this.state;
    const isSelecting = ItemListmode === SELECT;
    const isInGroup = ({ itemGroupId }: InventoryItem) => !selectedItemGrp || itemGroupId === selectedItemGrp.id;
    const query = toItemListOptions(filter, selectedItemGrp?.id);
    const isFiltered = isFiltering(query);
    const showsAll = !isFiltering({ ...query, showQty: false });
    const invitesToAdd = listedItems.length === 0 && !isFiltered;
    return (
      <View style={styles.screen}>
        <ItemsTabHeader
          groupName={selectedItemGrp?.name}
          isFilterApplied={isFiltered}
          mode={ItemListmode}
          navigation={navigation}
          onBack={this.onBackPress}
          onEditGroup={this.onEditGroupClick}
          onFilter={this.onFilterClick}
          onMenu={this.onMenuClick}
          onSelect={this.startSelection}
          onStore={() => dispatch(navigationActions.showBazrioScreen())}
        />
        <View style={styles.screen}>
          <PagedList
            extraData={this.state}
            filterRows={isSelecting && showsAll ? this.tickedFirst(selectedItems.filter(isInGroup)) : undefined}
            floatingButton={isSelecting || invitesToAdd ? null : this.addButton}
            key={listNo}
            navigation={navigation}
            onFailure={this.showErrorUI}
            onRefresh={this.forgetQuantities}
            query={query}
            ref={this.list}
            renderBottom={isSelecting ? this.renderBottom : undefined}
            renderEmptyList={this.renderEmptyList}
            renderItem={this.renderRow}
            renderTop={this.renderTop}
            rowHeight={ITEM_ROW_HEIGHT}
            source={itemPages}
          />
          {this.renderPictures({ onToggle: (showImageCarousel) => this.setState({ showImageCarousel }) })}
          {ItemListmode === GROUP_MODE && selectedItemGrp && (
            <GroupUpdateWatch
              groupId={selectedItemGrp.id}
              key={selectedItemGrp.id}
              navigation={navigation}
              onBegin={this.onGroupUpdateBegin}
              onEnd={this.reload}
            />
          )}
        </View>
        <ItemGroupSheet offersAll onNewGroup={this.createGroup} onSelect={this.openGroup} ref={this.groupSheet} />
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
      onPress={this.createItemClick}
    />
  );

  private renderTop = (items: readonly InventoryItem[]) => (
    <ItemsTopBar onSearch={() => this.onSearchClick(items)} onSelectGroup={() => this.groupSheet.current?.openSheet()}>
      {this.state.ItemListmode === SELECT && this.renderSelectAll(items)}
    </ItemsTopBar>
  );

  private renderBottom = (items: readonly InventoryItem[]) =>
    this.renderSelection(items, () => ({ onLeave: this.endSelection }));

  private renderRow = ({ item }: { item: InventoryItem }) => (
    <ItemListRow
      {...this.rowOf(item)}
      allowSelection={this.state.ItemListmode === SELECT}
      onCheckboxPress={this.onItemRowSelect}
      onLongPress={this.onItemLongPress}
      onPress={this.onItemRowSelect}
    />
  );

  private renderEmptyList = (query: ItemListOptions) => <NoItems onAdd={this.createItemClick} query={query} />;
}

/** Lists the company's items or those of one group. All actions for items start here. */
export const ItemsTabScreen = connectScreen(({ items }) => ({
  itemsGroupListing: items.itemsGroupListing,
  listedItems: items.itemsBasicDetailListData.itemsBasicDetailList,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
