import { difference, differenceBy } from 'es-toolkit';
import { createRef } from 'react';
import { navigationActions } from '@/navigation/navigationActions';
import { crashReporter } from '@/platform/crashReporter';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenState } from '@/screen/BaseScreen';
import type { AnyScreenProps } from '@/screen/BaseTabScreen';
import type { AppDispatch } from '@/services/state';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { AppImages } from '@/ui/images/AppImages';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import type { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { firstCharCapital } from '@/utils/format';
import { toggled } from '@/utils/lists';
import { ActionsSheet, type SheetAction } from '../components/ActionsSheet';
import { ItemPictures, type ItemPicturesProps } from '../components/ItemPictures';
import { ItemSelectionSheet, type ItemSelectionSheetProps } from '../components/ItemSelectionSheet';
import { SelectAllItems } from '../components/SelectAllItems';
import { groupForItemForm } from '../itemGroups';
import { itemsActions, itemsCreationActions } from '../itemsActions';
import type { CatalogueLabel, InventoryItem, ItemGroup } from '../types';

export interface ItemSelectionState extends ScreenState {
  /** All ticked items, including those that are not in the list. Actions only affect those in `actionableItems`. */
  selectedItems: InventoryItem[];
  /** The item whose action sheet is open. Opening the sheet does not select the item. */
  openItem?: InventoryItem;
  /** Whether the user is asked to confirm that `itemsToDelete` are deleted. */
  showDialog: boolean;
  itemsToDelete: InventoryItem[];
  /** Ids of the items whose stock is being loaded. */
  showQtyLoader: number[];
  /** Item ids, one for each upload in progress. */
  imgUploading: readonly number[];
}

export const noSelection: ItemSelectionState = {
  isLoading: false,
  selectedItems: [],
  showDialog: false,
  itemsToDelete: [],
  showQtyLoader: [],
  imgUploading: [],
};

interface Props {
  dispatch: AppDispatch;
  itemsGroupListing: ItemGroup[];
}

/**
 * Base class of screens that list items and offer actions for one or several of them. The derived screen has to render
 * `renderItemActions()` in its root view, and decides what happens to the list after an action.
 */
export abstract class ItemSelectionScreen<
  ScreenProps extends AnyScreenProps & Props,
  State extends ItemSelectionState,
> extends BaseScreen<ScreenProps, State> {
  protected itemActionsSheet = createRef<ModalBottomSheet>();
  protected selectionActionsSheet = createRef<ModalBottomSheet>();
  private pictures = createRef<ItemPictures>();

  /** Called after items have been put into the online store, labelled or deleted. They have been deselected by then. */
  protected abstract onFinished(): void;
  protected onLabelled(): void {
    this.onFinished();
  }
  /** Called when a link to these items has been created. */
  protected onShared?(items: readonly InventoryItem[]): void;
  /** Called when an edited item has been renamed. */
  protected onRenamed?(name: string): void;
  protected abstract reload: () => void;

  // The selection

  protected select = (selectedItems: InventoryItem[]) => this.setState((state) => ({ ...state, selectedItems }));

  protected selectNone = () => this.select([]);

  /** Adds items to the selection, but none of them twice. */
  private selectAlso = (items: readonly InventoryItem[]) => {
    const { selectedItems } = this.state;
    const selected = new Set(selectedItems.map(({ id }) => id));
    this.select([...selectedItems, ...items.filter(({ id }) => !selected.has(id))]);
  };

  protected toggle = (item: InventoryItem) => {
    this.select(toggled(this.state.selectedItems, item));
  };

  protected deselect = (items: readonly InventoryItem[], onDone?: () => void) =>
    this.setState(
      (state) => ({ ...state, selectedItems: differenceBy(state.selectedItems, items, ({ id }) => id) }),
      onDone,
    );

  /** Deselects the items after an action, so that the user's next action does not affect them too. */
  private finish = (items: readonly InventoryItem[], success: string, next = () => this.onFinished()) =>
    this.deselect(items, () => {
      next();
      showMessageInView(success);
    });

  protected selectedExcept = (listed: readonly InventoryItem[]) =>
    differenceBy(this.state.selectedItems, listed, ({ id }) => id);

  protected isSelected = (item: InventoryItem) => this.state.selectedItems.some(({ id }) => id === item.id);

  /**
   * Adds ticked items at the top if the rows do not include them. In a list without a filter, the user then also sees
   * those whose page has not been loaded yet, and actions affect them.
   */
  protected tickedFirst = (ticked: InventoryItem[]) => (rows: readonly InventoryItem[]) => {
    const notYetThere = differenceBy(ticked, rows, ({ id }) => id);
    return notYetThere.length > 0 ? [...notYetThere, ...rows] : rows;
  };

  protected renderSelectAll = (listed: readonly InventoryItem[]) => (
    <SelectAllItems
      listed={listed}
      onDeselect={this.deselect}
      onSelect={this.selectAlso}
      selected={this.state.selectedItems}
    />
  );

  /** The items that actions affect if they are ticked. By default, those in the list. */
  protected actionableItems = (listed: readonly InventoryItem[]) => listed;

  /** The bar with the number of selected items. By default its button opens a sheet with all actions. */
  protected renderSelection(
    listed: readonly InventoryItem[],
    barFor?: (items: InventoryItem[]) => Pick<ItemSelectionSheetProps, 'action' | 'tools' | 'onLeave'>,
  ) {
    const ticked = new Set(this.state.selectedItems.map(({ id }) => id));
    const [items, inSight] = [this.actionableItems(listed), listed].map((rows) =>
      rows.filter(({ id }) => ticked.has(id)),
    );
    const action = {
      title: AppStrings.actions,
      onPress: () => this.selectionActionsSheet.current?.openSheet(),
      opensSheet: true,
    };
    return (
      <>
        <ItemSelectionSheet
          action={action}
          {...barFor?.(items)}
          items={items}
          onRemove={this.toggle}
          onReset={this.selectNone}
        />
        <ActionsSheet
          actions={this.selectionActions(items, inSight)}
          label={AppStrings.actions}
          onClose={() => this.selectionActionsSheet.current?.closeSheet()}
          ref={this.selectionActionsSheet}
          title={AppStrings.actions}
        />
      </>
    );
  }

  // Actions for one item

  protected openItemActions = (openItem: InventoryItem) => {
    this.setState((state) => ({ ...state, openItem }));
    this.itemActionsSheet.current?.openSheet();
  };

  protected closeItemActions = () => this.itemActionsSheet.current?.closeSheet();

  private forOneItem = (action: (item: InventoryItem) => void) => () => {
    const { openItem } = this.state;
    this.closeItemActions();
    if (openItem) action(openItem);
  };

  protected itemActions(): SheetAction[] {
    return [
      { text: AppStrings.viewEditItem, icon: AppImages.EDIT_BLACK, onPress: this.forOneItem(this.onEditItemRowPress) },
      {
        text: firstCharCapital(AppStrings.showQty),
        icon: AppImages.ROUNDED_LIST_X1,
        onPress: this.forOneItem(this.onPressItemQtyShow),
      },
      {
        text: AppStrings.viewItemStatement,
        icon: AppImages.ROUNDED_LIST_X1,
        onPress: this.forOneItem((item) => this.props.dispatch(navigationActions.showItemStatementScreen({ item }))),
      },
      {
        text: AppStrings.deleteItem,
        icon: AppImages.RED_DELETE_ICON,
        color: AppTheme.errorTextColor,
        onPress: this.forOneItem((item) => this.showDeleteDialog([item])),
      },
    ];
  }

  /** The group of an item to be edited. */
  protected groupOf = (item: InventoryItem): ItemGroup | undefined =>
    this.props.itemsGroupListing.find(({ id }) => id === item.itemGroupId);

  protected onEditItemRowPress = (item: InventoryItem) => {
    const group = this.groupOf(item);
    const { dispatch } = this.props;
    dispatch(itemsCreationActions.setItemGroup({ itemGrp: group }));
    dispatch(
      navigationActions.showItemCreationScreen({
        itemGroup: groupForItemForm(group),
        mode: AppConstants.ITEM_CREATION_MODE.EDIT,
        item,
        onRenamed: this.onRenamed,
      }),
    );
  };

  /** Loads the groups if there are none yet. Otherwise the user might create a group that already exists. */
  protected knownGroups = async (): Promise<ItemGroup[] | undefined> => {
    const { itemsGroupListing, dispatch } = this.props;
    if (itemsGroupListing.length > 0) return itemsGroupListing;
    this.showMessageLoader();
    const { reply: groups, failure } = await dispatch(itemsActions.getItemGroupListing({}));
    this.hideMessageLoader();
    if (!groups) this.showErrorUI(failure);
    return groups;
  };

  /** Opens the form for a new item in this group. */
  protected createItemIn = (group: ItemGroup) => {
    const { dispatch } = this.props;
    dispatch(itemsCreationActions.setItemGroup({ itemGrp: group }));
    dispatch(
      navigationActions.showItemCreationScreen({
        itemGroup: groupForItemForm(group),
        mode: AppConstants.ITEM_CREATION_MODE.CREATE,
      }),
    );
  };

  /** Writes a record to the crash reports each time, whether the request fails or not. */
  protected onPressItemQtyShow = ({ id }: { id: number }) => {
    const record = 'Error Occured in onPressItemQtyShow';
    crashReporter.log(record);
    crashReporter.recordError(new Error(record));
    const hideLoader = () =>
      this.setState((state) => ({ ...state, showQtyLoader: state.showQtyLoader.filter((other) => other !== id) }));
    this.setState((state) => ({ ...state, showQtyLoader: [...state.showQtyLoader, id] }));
    void this.props.dispatch(
      itemsActions.getItemQty({
        itemId: id,
        onSuccess: (_id, currentQty) => {
          hideLoader();
          // The rows of the list already show the new quantity. Ticked items above them are copies, and are updated
          // here.
          this.select(this.state.selectedItems.map((item) => (item.id === id ? { ...item, currentQty } : item)));
        },
        onFailure: (_id, message) => {
          hideLoader();
          this.showErrorUI(message);
        },
      }),
    );
  };

  protected forgetQuantities = () => this.props.dispatch(itemsActions.forgetItemQuantities());

  /** The props that item rows need in every list. */
  protected rowOf = (item: InventoryItem) => ({
    data: item,
    isImgUploading: this.state.imgUploading.includes(item.id),
    isQtyLoading: this.state.showQtyLoader.includes(item.id),
    isSelected: this.isSelected(item),
    onItemImageIconPress: this.onImageIconPress,
    onPressItemQtyShow: this.onPressItemQtyShow,
  });

  private onImageIconPress = ({ item }: { item: InventoryItem }) => this.pictures.current?.show(item);

  protected renderPictures(pictures: Pick<ItemPicturesProps, 'canSketch' | 'onToggle'> = {}) {
    return (
      <ItemPictures
        {...pictures}
        dispatch={this.props.dispatch}
        onFailure={this.showErrorUI}
        onStored={this.reload}
        onUploadingChange={(change) =>
          this.setState((state) => ({ ...state, imgUploading: change(state.imgUploading) }))
        }
        ref={this.pictures}
        uploading={this.state.imgUploading}
      />
    );
  }

  // Actions for several items

  /** All actions for the selected items. Only those that the user can see (`inSight`) can be deleted. */
  protected selectionActions = (items: InventoryItem[], inSight = items): SheetAction[] => {
    const entry = (
      text: string,
      icon: SheetAction['icon'],
      action: (selected: InventoryItem[]) => void,
      selected = items,
    ) => ({
      text,
      icon,
      onPress: () => {
        this.selectionActionsSheet.current?.closeSheet();
        if (selected.length === 0) this.showErrorUI(AppStrings.pleaseSelectItems);
        else action(selected);
      },
    });
    return [
      entry(AppStrings.shareItems, AppImages.SHARE_BLACK_ICON, this.onShareClick),
      entry(AppStrings.printSkuLabel, AppImages.PRINTER_BLACK_ICON, this.onPrintClick),
      entry(AppStrings.showItemBazrio, AppImages.SHOP_BLACK_ICON, this.onEShopClick),
      entry(AppStrings.applyCatalogueLabel, AppImages.LABEL_BLACK_ICON, this.onAddLabelClick),
      entry(AppStrings.deleteItem, AppImages.DELETE_BLACK_ICON, this.showDeleteDialog, inSight),
    ];
  };

  protected onShareClick = (items: InventoryItem[]) => {
    const onShared = () => this.onShared?.(items);
    this.props.dispatch(navigationActions.showVoucherShareScreen({ items, type: AppStrings.items, onShared }));
  };

  protected onPrintClick = (itemList: InventoryItem[]) => {
    this.props.dispatch(navigationActions.showItemPrintSkuScreen({ itemList }));
  };

  protected onEShopClick = (items: InventoryItem[]) => {
    this.showMessageLoader();
    void this.props.dispatch(
      itemsActions.updateItemEShopStatus({
        eShopVisibility: true,
        data: { itemIds: items.map(({ id }) => id) },
        onSuccess: () => {
          this.hideMessageLoader();
          this.finish(items, AppStrings.itemEShopStatusUpdateSuccess);
        },
        onFailure: this.endMessageLoader,
      }),
    );
  };

  protected onAddLabelClick = (items: InventoryItem[]) => {
    this.props.dispatch(
      navigationActions.showItemTagsSearchScreen({
        onDoneClick: (labels) => this.onAddLabelDoneClick(items, labels),
        catalogue_list: [],
        mode: AppConstants.ITEM_TAGS_VALUES_MODES.ADD_ITEMS_LABEL,
      }),
    );
  };

  private onAddLabelDoneClick = (itemsList: InventoryItem[], tagsList: CatalogueLabel[]) => {
    this.showMessageLoader();
    void this.props.dispatch(
      itemsActions.addTagsMultipleItems({
        itemsList,
        tagsList,
        onSuccess: () => {
          this.hideMessageLoader();
          this.finish(itemsList, 'Tags added successfully', () => this.onLabelled());
        },
        onFailure: this.endMessageLoader,
      }),
    );
  };

  // Deleting

  private showDeleteDialog = (itemsToDelete: InventoryItem[]) =>
    this.setState((state) => ({ ...state, showDialog: true, itemsToDelete }));

  private hideDeleteDialog = () => this.setState((state) => ({ ...state, showDialog: false }));

  private onClickContinueInDialog = () => {
    const { itemsToDelete: items } = this.state;
    this.hideDeleteDialog();
    this.showMessageLoader();
    void this.props.dispatch(
      itemsActions.deleteItems({
        items,
        onSuccess: () => {
          this.hideMessageLoader();
          this.finish(items, 'Successfully Deleted');
        },
        onFailure: (message, notDeleted) => {
          this.hideMessageLoader();
          this.deselect(difference(items, notDeleted));
          this.reload();
          this.showErrorUI(message);
        },
      }),
    );
  };

  protected renderItemActions() {
    const { showDialog, itemsToDelete } = this.state;
    const count = itemsToDelete.length;
    return (
      <>
        <ActionsSheet
          actions={this.itemActions()}
          label="Item actions"
          onClose={this.closeItemActions}
          ref={this.itemActionsSheet}
        />
        <ConfirmDialog
          cancelLabel={AppStrings.cancel}
          message={`${count} ${count === 1 ? 'item' : 'items'} will be deleted. ${AppStrings.looseItemGrpItems}`}
          okLabel="Continue"
          onCancelPress={this.hideDeleteDialog}
          onOkPress={this.onClickContinueInDialog}
          title={AppStrings.deleteItems}
          visible={showDialog}
        />
      </>
    );
  }
}
