import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { getPartyDetail } from '@/parties/partyActions';
import { toParty } from '@/parties/party';
import type { Party } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { AppImages } from '@/ui/images/AppImages';
import { ActionRow } from '@/ui/lists/ActionRow';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { firstCharCapital } from '@/utils/format';
import { isSameName } from '@/utils/names';
import { getSelectedItemForSearchResultRow } from '@/vouchers/model/drafts/lineSelection';
import type { PurchaseSalesVoucherDraft } from '@/vouchers/model/types';
import { isPurchaseRelatedVoucher } from '@/vouchers/model/voucherConfigurator';
import { type NewLine, newLine } from '../newLine';
import { ADD_ITEMS } from '../components/NoItemsYet';
import { ItemFinder, type ItemFinderHandle } from '../components/ItemFinder';
import { ItemGroupSheet, type ItemGroupSheetHandle } from '../components/ItemGroupSheet';
import { ItemListHeader } from '../components/ItemListHeader';
import { ItemListRow } from '../components/ItemListRow';
import { ItemSearchResultRow } from '../components/ItemSearchResultRow';
import { DuplicateLineDialog } from '../components/DuplicateLineDialog';
import { findGroupOfItem, refreshTaxes } from '../findGroupOfItem';
import { itemsActions, itemsCreationActions } from '../itemsActions';
import type { InventoryItem, ItemGroup } from '../types';
import { ItemSelectionScreen, type ItemSelectionState, noSelection } from './ItemSelectionScreen';

interface Props extends ScreenProps<'InventoryItemSearch'> {
  dispatch: AppDispatch;
  itemsGroupListing: ItemGroup[];
  listedItems: InventoryItem[];
  /** The voucher for which the user picks items. */
  voucher: PurchaseSalesVoucherDraft;
}

interface State extends ItemSelectionState {
  /** A new line for an item that the voucher already has. The user is asked what to do with it. */
  duplicateLine?: NewLine;
  /** For a purchase: the vendors of all items that have been listed so far. */
  vendors: Party[];
}

const { CREATE_VARIANT, CATALOG_ITEM_SEARCH } = AppConstants.ITEM_LIST_SEARCH_MODES;
const { CREATE_FROM_INVENTORY, CREATE_FROM_PURCHASE_INVENTORY } = AppConstants.ITEM_CREATION_MODE;

class Screen extends ItemSelectionScreen<Props, State> {
  override state: State = {
    ...noSelection,
    selectedItems: this.getNavigationParam('selectedItems') ?? [],
    vendors: [],
  };

  private finder = createRef<ItemFinderHandle>();
  private groupSheet = createRef<ItemGroupSheetHandle>();

  /** Whether the user selects several items. Otherwise a tap picks one for the screen that opened the search. */
  private isSelecting = this.getNavigationParam('isItemSearch') ?? false;
  private mode = this.getNavigationParam('mode');
  private voucherType = this.getNavigationParam('voucherType');
  private isPurchase = this.voucherType !== undefined && isPurchaseRelatedVoucher(this.voucherType);
  /** The search text from which the user has started to add a new item. */
  private newName = '';
  private askedVendors = new Set<string>();

  override componentDidMount() {
    super.componentDidMount();
    void this.loadVendors();
    if (this.voucherType) this.props.dispatch(refreshTaxes());
  }

  override componentDidUpdate(before: Props) {
    const { listedItems } = this.props;
    if (before.listedItems === listedItems) return;
    void this.loadVendors();
    if (this.state.selectedItems.length === 0) return;
    // Selected items may have been edited since, and their labels are printed from this copy.
    const fresh = new Map(listedItems.map((item) => [item.id, item]));
    this.setState(({ selectedItems }) => ({ selectedItems: selectedItems.map((item) => fresh.get(item.id) ?? item) }));
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    if (this.isSelecting) this.getNavigationParam('onSearchDone')?.(this.state.selectedItems);
  }

  protected reload = () => this.finder.current?.reload();

  override render() {
    const { navigation, dispatch, itemsGroupListing } = this.props;
    const { isSelecting, voucherType } = this;
    const itemGroupId = this.getNavigationParam('itemGroupId') || undefined;
    const tickedHere = this.selectedExcept(this.getNavigationParam('selectedItems') ?? []);
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <ItemFinder
          dispatch={dispatch}
          extraData={this.state}
          filterRows={isSelecting ? this.tickedFirst(tickedHere) : undefined}
          group={itemsGroupListing.find(({ id }) => id === itemGroupId)}
          navigation={navigation}
          onAddItem={this.mode === CREATE_VARIANT ? undefined : this.chooseGroup}
          onFailure={this.showErrorUI}
          onlyGroupId={this.getNavigationParam('forAllItems') ? undefined : itemGroupId}
          placeholder={voucherType && AppStrings.inventoryItemsSearchPlaceholder}
          ref={this.finder}
          renderBottom={isSelecting ? this.renderBottom : undefined}
          renderItem={this.renderRow}
          renderListHeader={isSelecting ? undefined : this.renderListHeader}
          renderTop={this.renderTop}
        />
        {this.renderPictures({ canSketch: true })}
        <ItemGroupSheet onNewGroup={this.createGroup} onSelect={this.createItem} ref={this.groupSheet} />
        {isSelecting && this.renderItemActions()}
        {this.renderQuestion()}
        {this.renderMessageLoader()}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderListHeader = () => <ItemListHeader prices={this.isPurchase ? AppStrings.pp : undefined} />;

  private renderRow = ({ item }: { item: InventoryItem }) => {
    const row = this.rowOf(item);
    if (this.isSelecting) {
      return <ItemListRow {...row} allowSelection onCheckboxPress={this.onTick} onPress={this.onRowPress} />;
    }
    if (this.mode === CREATE_VARIANT) return <ItemListRow {...row} onPress={this.onTemplatePress} />;
    const { items } = this.props.voucher;
    if (!this.isPurchase)
      return <ItemListRow {...row} isVoucher onPress={this.onLinePress} selectedItemsList={items} />;
    return (
      <ItemSearchResultRow
        {...row}
        onPress={this.onLinePress}
        partiesList={this.state.vendors}
        selectedItemsList={items}
        showPurchaseDetails
      />
    );
  };

  // Selecting several items

  /** Also includes items that the user ticked in earlier searches, as they are found one after the other. */
  protected override actionableItems = (listed: readonly InventoryItem[]) => {
    const unseen = this.getNavigationParam('unseenItems') ?? this.getNavigationParam('selectedItems') ?? [];
    return this.tickedFirst(this.selectedExcept(unseen))(listed);
  };

  private renderTop = (items: readonly InventoryItem[], name: string, isSearching: boolean) => (
    <>
      {(name !== '' || !this.isSelecting) &&
        items.length > 0 &&
        this.mode !== CREATE_VARIANT &&
        !items.some((item) => isSameName(item.name, name)) && (
          <ActionRow
            icon={AppImages.PLUS_CIRCLE_ICON}
            onClickItem={() => this.chooseGroup(name)}
            textColor={AppColors.blueGlossy}
            value={ADD_ITEMS}
          />
        )}
      {/* While a search runs, the rows are still those of the previous one, and must not be ticked by "Select all". */}
      {this.isSelecting && <View style={styles.selectAll}>{this.renderSelectAll(isSearching ? [] : items)}</View>}
    </>
  );

  private onTick = ({ item }: { item: InventoryItem }) => this.toggle(item);

  private onRowPress = ({ item }: { item: InventoryItem }) =>
    this.mode === CATALOG_ITEM_SEARCH ? this.toggle(item) : this.openItemActions(item);

  private renderBottom = (listed: readonly InventoryItem[]) =>
    this.renderSelection(listed, this.mode === CATALOG_ITEM_SEARCH ? this.catalogueBar : undefined);

  private catalogueBar = (items: InventoryItem[]) => ({
    action: { title: AppStrings.add.toUpperCase(), onPress: () => this.addToCatalogue(items) },
  });

  protected override itemActions() {
    return super.itemActions().filter(({ text }) => text !== firstCharCapital(AppStrings.showQty));
  }

  private addToCatalogue = (items: InventoryItem[]) => {
    const catalogue = this.getNavigationParam('extraData');
    if (items.length === 0 || !catalogue) return this.showErrorUI(`${ErrorTexts.plzSelect} Items`);
    this.showMessageLoader();
    catalogue.addItems({
      data: { type: 'item', id: items.map(({ id }) => id) },
      onSuccess: () => {
        catalogue.onAddItemSuccess();
        this.endMessageLoader('Items Added Successfully', this.goBack);
      },
      onFailure: this.endMessageLoader,
    });
  };

  protected onFinished() {
    this.props.dispatch(itemsActions.markItemsOutdated());
    this.goBack();
  }

  protected override onLabelled() {
    this.reload();
  }

  /**
   * Deselects items that have been shared. Otherwise the user might share them with the next customer too, without
   * seeing them.
   */
  protected override onShared = (items: readonly InventoryItem[]) => this.deselect(items);

  protected override onRenamed = (name: string) => this.finder.current?.showRenamedItem(name);

  // Picking one item

  /** Loads each vendor by id, because the list of parties in the state holds only a few pages. */
  private async loadVendors() {
    if (!this.isPurchase) return;
    const ids = new Set(this.props.listedItems.flatMap(({ partyId }) => partyId || []));
    const unknown = [...ids].filter((id) => !this.askedVendors.has(id));
    if (unknown.length === 0) return;
    unknown.forEach((id) => this.askedVendors.add(id));
    const found = await Promise.all(unknown.map((id) => getPartyDetail(id).then(toParty, () => [])));
    this.setState(({ vendors }) => ({ vendors: [...vendors, ...found.flat()] }));
  }

  private onTemplatePress = ({ item }: { item: InventoryItem }) => {
    this.goBack();
    this.getNavigationParam('onRowPress')?.({ item });
  };

  private onLinePress = async (item: InventoryItem, isInVoucher: boolean) => {
    const { dispatch, navigation } = this.props;
    if (!this.groupOf(item)) this.showMessageLoader();
    const { reply: group, failure } = await dispatch(findGroupOfItem(item));
    if (!group) return this.endMessageLoader(failure);
    this.hideMessageLoader();
    if (navigation.isFocused()) this.pickLine(item, group, isInVoucher);
  };

  private pickLine(item: InventoryItem, group: ItemGroup, isInVoucher: boolean) {
    const { voucherType, props } = this;
    if (!voucherType) return;
    const line = newLine(item, { voucherType, group, salesDiscounts: props.voucher.salesDiscounts });
    if (isInVoucher) this.setState({ duplicateLine: line });
    else this.openLine(line);
  }

  private openLine = (item: NewLine) => {
    this.closeQuestion();
    const { voucherType } = this;
    this.props.dispatch(
      navigationActions.showEditVoucherSpecificItemsDetails({ item, isCreatingNewItem: false, voucherType }),
    );
  };

  private renderQuestion() {
    const { duplicateLine } = this.state;
    const line = duplicateLine && getSelectedItemForSearchResultRow(this.props.voucher.items, duplicateLine);
    if (!line || !this.voucherType) return null;
    return (
      <DuplicateLineDialog
        dispatch={this.props.dispatch}
        line={line}
        newLine={duplicateLine}
        onClose={this.closeQuestion}
        onFailure={this.showErrorUI}
        onNewLine={this.openLine}
        onUpdated={this.goBack}
        voucherType={this.voucherType}
      />
    );
  }

  private closeQuestion = () => this.setState({ duplicateLine: undefined });

  // Adding a new item

  private chooseGroup = async (name: string) => {
    this.newName = name;
    const groups = await this.knownGroups();
    if (groups?.length === 0) this.createGroup();
    else if (groups) this.groupSheet.current?.openSheet();
  };

  private newItem = () => ({
    mode: this.isPurchase ? CREATE_FROM_PURCHASE_INVENTORY : CREATE_FROM_INVENTORY,
    extraData: { party: this.isPurchase ? this.props.voucher.party : [] },
    itemName: this.newName,
    onCreationSuccess: () => this.finder.current?.restart(),
  });

  private createItem = (group?: ItemGroup) => {
    const { dispatch } = this.props;
    dispatch(itemsCreationActions.setItemGroup({ itemGrp: group }));
    dispatch(navigationActions.showItemCreationScreen(this.newItem()));
  };

  private createGroup = (groupName?: string) => {
    const { GROUP_ITEM_CREATION: mode } = AppConstants.ITEM_GROUP_MODE;
    this.props.dispatch(navigationActions.showItemGroupCreationScreen({ mode, groupName, newItem: this.newItem() }));
  };
}

/** Searches items: to select several, to add them to a catalogue, or to pick one for a voucher or a variant. */
export const ItemSearchScreen = connectScreen(({ items, purchaseVoucherSummary }) => ({
  itemsGroupListing: items.itemsGroupListing,
  listedItems: items.itemsBasicDetailListData.itemsBasicDetailList,
  voucher: purchaseVoucherSummary,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  selectAll: {
    alignItems: 'flex-end',
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppColors.lightGrayBackground,
  },
});
