import { navigationActions } from '@/navigation/navigationActions';
import { getPartyDetail } from '@/parties/partyActions';
import { toParty } from '@/parties/party';
import type { Party } from '@/parties/types';
import { companiesActions } from '@/company/companiesActions';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { checkForErrors } from '@/services/errors';
import type { AppDispatch } from '@/services/state';
import type { Callbacks, Task } from '@/services/task';
import { convertToCurrency } from '@/utils/format';
import type { FieldError } from '@/utils/validation';
import { unitFactor } from '@/vouchers/model/calculation/unitConverter';
import { getItemGrpDetail, itemsActions, itemsCreationActions } from '../../itemsActions';
import type { CatalogueLabel, InventoryItem, ItemGroup, ItemImage } from '../../types';
import { addItemPictures } from '../addItemPictures';
import {
  attributeOrderOf,
  type ItemForm,
  itemSavePayload,
  itemUpdate,
  newItem,
  priceOf,
  valuesOfGroup,
  WRONG_PRICE,
} from '../itemForm';
import { fetchChosenValues, formOfItem } from '../storedItem';
import type { VendorLink } from '../types';

const { CREATE_FROM_PURCHASE_INVENTORY, EDIT } = AppConstants.ITEM_CREATION_MODE;
const { ITEM_CREATION, ITEM_EDIT } = AppConstants.ITEM_TAGS_VALUES_MODES;

interface ItemCreationParams {
  mode: ValueOf<'ITEM_CREATION_MODE'>;
  /** The stored item to edit, as loaded by a list. */
  item?: InventoryItem;
  /** Unused: the screen reads the group from the slice `itemCreation`. */
  itemGroup?: Partial<ItemGroup>;
  onCreationSuccess?: () => void;
  /** Called when the stored item has been renamed. */
  onRenamed?: (name: string) => void;
  /** The vendor, if the item is being created for a purchase. Other vouchers pass an empty list. */
  extraData?: { party?: Pick<Partial<Party>, 'id' | 'name'> | never[] };
  /** The search text, if the user adds the item from a search. It is suggested as an attribute value. */
  itemName?: string;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemCreationScreen: ItemCreationParams;
  }
}

export interface ItemFormProps extends ScreenProps<'ItemCreationScreen'> {
  dispatch: AppDispatch;
  itemGroup?: Partial<ItemGroup>;
  /** Whether the company has a branch that charges GST. */
  chargesGst: boolean;
}

export interface ItemFormState extends ScreenState, ItemForm {
  /** The form's only price field while the advanced fields are hidden. */
  basicPrice: FormField;
  isAdvanceOption: boolean;
  /** Whether the form offers to copy another item. False once the user has done so. */
  isCreateVariantEnable: boolean;
  /** The error of the first attribute. */
  collectionError?: FieldError;
  /** Ids of the picture uploads in progress. */
  uploadingImage: string[];
  showCarousel: boolean;
  /** Why the stored item could not be loaded. The form stays hidden then, as saving it might overwrite stored data. */
  loadingFailure?: string;
}

export const newItemForm: ItemFormState = {
  ...newItem,
  isLoading: true,
  basicPrice: { value: '' },
  isAdvanceOption: false,
  isCreateVariantEnable: true,
  uploadingImage: [],
  showCarousel: false,
};

const missing = (text: string): FieldError => ({ hasError: true, text, showImage: false });

/** Base class of the item form. It loads and saves the item, and opens the screens on which parts of it are edited. */
export abstract class ItemFormScreen<Props extends ItemFormProps, State extends ItemFormState> extends BaseScreen<
  Props,
  State
> {
  protected mode: ItemCreationParams['mode'] = this.param('mode');
  /** The stored item that is being edited, if any. */
  protected item = this.mode === EDIT ? this.param('item') : undefined;

  /** The form as it was filled from the stored item. Only fields that differ from it are sent. */
  private filledWith: ItemForm = newItem;

  override componentDidMount() {
    super.componentDidMount();
    if (this.item) {
      this.showStored(this.item, { isCopy: false });
      void this.loadStoredItem();
    }
    if (this.mode === CREATE_FROM_PURCHASE_INVENTORY) {
      this.change({ partyDetails: this.vendorOfPurchase(), isAdvanceOption: true });
    }
  }

  /** Handles a change of the group here, as the user may also create a new group on another screen. */
  override componentDidUpdate({ itemGroup: before }: Props) {
    const { itemGroup } = this.props;
    if (itemGroup !== before && !this.item) {
      this.change({ attrValues: valuesOfGroup(itemGroup, this.state.attrValues) });
    }
  }

  protected change = (changed: Partial<ItemFormState>) => this.setState((state) => ({ ...state, ...changed }));

  protected param<Name extends keyof ItemCreationParams>(name: Name): ItemCreationParams[Name] {
    return this.props.navigation.getParam(name);
  }

  // Stored items

  /** Loads the item again, as other users may have changed it since the list was loaded. */
  protected loadStoredItem = async () => {
    const { item, props } = this;
    if (!item) return;
    this.change({ loadingFailure: undefined });
    this.showMessageLoader();
    const [{ reply: stored, failure }, group] = await Promise.all([
      props.dispatch(itemsActions.getItemDetails({ itemId: item.id })),
      getItemGrpDetail({ itemGrpId: item.itemGroupId ?? '' }),
    ]);
    // If this form has been closed, another one may be open by now, and its group must not be replaced.
    if (this.hasClosed) return;
    if (!stored || !group.reply) {
      this.hideMessageLoader();
      props.dispatch(itemsActions.markItemsOutdated());
      return this.change({ loadingFailure: failure || group.failure });
    }
    this.item = stored;
    props.dispatch(itemsCreationActions.setItemGroup({ itemGrp: group.reply }));
    await this.fillFrom(stored, { isCopy: false });
  };

  private showStored(item: InventoryItem, { isCopy }: { isCopy: boolean }) {
    const form = { ...formOfItem(item, { isCopy }), ...this.givenVendor() };
    this.change({ ...form, collectionError: undefined, isAdvanceOption: true, isCreateVariantEnable: !isCopy });
    return form;
  }

  private async fillFrom(item: InventoryItem, { isCopy }: { isCopy: boolean }) {
    const form = this.showStored(item, { isCopy });
    this.showMessageLoader();
    const fetchVendor = async () => {
      const { party, partyCode } = form.partyDetails;
      if (party) this.change({ partyDetails: { party: toParty(await getPartyDetail(party.id)), partyCode } });
    };
    const fetchValues = async () => {
      const values = await fetchChosenValues(item);
      // The form can only be saved with an entry for the first attribute. A stored item without values gets empty
      // entries, but a copy needs a real value.
      const known = isCopy ? valuesOfGroup(this.props.itemGroup, values).filter(({ data }) => data) : values;
      const none = isCopy ? [] : attributeOrderOf(this.props.itemGroup).map((id) => ({ id }));
      const attrValues = known.length > 0 ? known : none;
      this.change({ attrValues });
      if (!isCopy) this.filledWith = { ...form, attrValues };
    };
    const [values, vendor] = await Promise.allSettled([fetchValues(), fetchVendor()]);
    this.hideMessageLoader();
    if (!isCopy && values.status === 'rejected') {
      return this.change({ loadingFailure: checkForErrors(values.reason) });
    }
    const failed = [values, vendor].find((end) => end.status === 'rejected');
    if (failed) this.showErrorUI(checkForErrors(failed.reason));
  }

  protected onClickCreateVariant = () =>
    this.props.dispatch(
      navigationActions.showInventoryItemsSearch({
        itemGroupId: this.props.itemGroup?.id,
        mode: AppConstants.ITEM_LIST_SEARCH_MODES.CREATE_VARIANT,
        onRowPress: this.onVariantItemSelect,
      }),
    );

  private onVariantItemSelect = ({ item }: { item: InventoryItem }) => {
    const copy = (record: InventoryItem) => void this.fillFrom(record, { isCopy: true });
    this.showMessageLoader();
    void this.props.dispatch(
      itemsActions.getItemDetails({ itemId: item.id, onSuccess: copy, onFailure: () => copy(item) }),
    );
  };

  /** Clears copied values, but keeps group, store setting, visible fields and pictures that are still uploading. */
  protected setDefaultValues = () =>
    this.change({
      ...newItem,
      ...this.givenVendor(),
      EshopStatus: this.state.EshopStatus,
      unitsVal: { value: '' },
      itemPriceDetails: { ...newItem.itemPriceDetails, exclusiveTax: false, isMarkupInclude: true },
      basicPrice: { value: '' },
      collectionError: undefined,
      isCreateVariantEnable: true,
    });

  // Parts that are edited on other screens

  protected openPrices = () =>
    this.props.dispatch(
      navigationActions.showAddItemPricingDetails({
        itemPriceDetails: this.state.itemPriceDetails,
        setPriceDetail: (itemPriceDetails) => this.change({ itemPriceDetails }),
        isEditMode: this.item !== undefined,
        storedStock: this.item?.openingStock,
      }),
    );

  protected openLabels = () =>
    this.props.dispatch(
      navigationActions.showItemTagsSearchScreen({
        onDoneClick: this.setLabels,
        catalogue_list: this.state.selectCatalogueLabels,
        mode: this.item ? ITEM_EDIT : ITEM_CREATION,
      }),
    );

  private setLabels = (selectCatalogueLabels: CatalogueLabel[]) => {
    const { item } = this;
    if (!item) return this.change({ selectCatalogueLabels });
    const data = { tags: selectCatalogueLabels };
    const { selectCatalogueLabels: tags } = this.filledWith;
    this.saveImmediately(
      ({ onSuccess, onFailure }) =>
        itemsActions.updateItemDetails({
          itemId: item.id,
          data,
          filledWith: { tags },
          record: tags,
          // The stored labels include those that another phone has added.
          onSuccess: (stored) => onSuccess({ selectCatalogueLabels: stored.tags ?? selectCatalogueLabels }),
          onFailure,
        }),
      { success: AppStrings.tagsUpdatedSuccess },
    );
  };

  protected removeLabel = (label: CatalogueLabel) =>
    this.change({ selectCatalogueLabels: this.state.selectCatalogueLabels.filter(({ id }) => id !== label.id) });

  protected setInStore = (EshopStatus: boolean) => {
    const { item } = this;
    this.change({ EshopStatus });
    if (!item) return;
    const data = { itemIds: [item.id] };
    this.saveImmediately(
      ({ onSuccess, onFailure }) =>
        itemsActions.updateItemEShopStatus({
          eShopVisibility: EshopStatus,
          data,
          onSuccess: () => onSuccess({ EshopStatus }),
          onFailure,
        }),
      {
        success: AppStrings.itemEShopStatusUpdateSuccess,
        onFailure: () => this.reloadStoreSwitch(item.id, !EshopStatus),
      },
    );
  };

  /** The change may have been stored although the reply was lost, so the switch is set to what the backend has. */
  private reloadStoreSwitch = (itemId: number, previous: boolean) => {
    this.props.dispatch(itemsActions.markItemsOutdated());
    const show = ({ eShopVisibility: EshopStatus = previous }: Partial<InventoryItem>) => this.change({ EshopStatus });
    void this.props.dispatch(itemsActions.getItemDetails({ itemId, onSuccess: show, onFailure: () => show({}) }));
  };

  /** Saves a change of the stored item at once, without waiting until the user presses UPDATE. */
  private saveImmediately(
    write: (callbacks: Required<Callbacks<Partial<ItemForm>>>) => Task,
    { success, onFailure }: { success: string; onFailure?: () => void },
  ) {
    this.showMessageLoader();
    void this.props.dispatch(
      write({
        onSuccess: (written) => {
          this.filledWith = { ...this.filledWith, ...written };
          this.change(written);
          this.markSaved(written as Partial<State>);
          this.endMessageLoader(success);
        },
        onFailure: (message) => {
          this.endMessageLoader(message);
          onFailure?.();
        },
      }),
    );
  }

  // The vendor

  /** Vouchers other than purchases pass an empty list as the party. */
  private vendorOfPurchase(): VendorLink {
    const party = this.param('extraData')?.party;
    const isGiven = party && !Array.isArray(party) && party.id;
    return { party: isGiven ? { id: party.id!, name: party.name } : undefined, partyCode: '' };
  }

  /** An item created for a purchase keeps the vendor of the purchase, even if it is a copy of another vendor's item. */
  private givenVendor = () =>
    this.mode === CREATE_FROM_PURCHASE_INVENTORY ? { partyDetails: this.state.partyDetails } : {};

  protected unlinkVendor = () => this.change({ partyDetails: { partyCode: '' } });

  protected openVendor = () => {
    const isOfPurchase = this.mode === CREATE_FROM_PURCHASE_INVENTORY;
    const isAbsent = !this.state.partyDetails.party;
    const partyDetails = isOfPurchase && isAbsent ? this.vendorOfPurchase() : this.state.partyDetails;
    this.change({ partyDetails });
    this.props.dispatch(
      navigationActions.showLinkPartyWithItemScreen({
        partyDetails,
        onPartyDetailDone: (linked) => this.change({ partyDetails: linked }),
        isEditMode: isOfPurchase || this.item !== undefined,
      }),
    );
  };

  // Pictures

  private latestUpload = Promise.resolve();

  protected addPictures = (source: string) => {
    this.latestUpload = addItemPictures(source, {
      onStart: (uploadId) =>
        this.setState((state) => ({ ...state, uploadingImage: [...state.uploadingImage, uploadId] })),
      onEnd: (uploadId, stored) =>
        this.setState((state) => ({
          ...state,
          uploadingImage: state.uploadingImage.filter((other) => other !== uploadId),
          imageData: [...state.imageData, ...stored],
        })),
      showMessage: this.showErrorUI,
      isOpen: () => !this.hasClosed,
      previousUpload: this.latestUpload,
    });
  };

  protected hideCarousel = () => this.change({ showCarousel: false });

  protected deletePicture = (picture: ItemImage) => {
    const remove = () =>
      this.change({ imageData: this.state.imageData.filter((other) => other !== picture), showCarousel: false });
    if (!this.item || !picture.id) return remove();
    this.showErrorUI(`${AppStrings.deletingImg}...`);
    void this.props.dispatch(
      companiesActions.deleteCompanyImage({
        imageId: picture.id,
        onSuccess: () => {
          this.props.dispatch(itemsActions.markItemsOutdated());
          const imageData = this.filledWith.imageData.filter((other) => other !== picture);
          this.markSaved({ imageData } as Partial<State>);
          remove();
          this.showErrorUI(AppStrings.imgDeletedSuccess);
        },
        onFailure: this.showErrorUI,
      }),
    );
  };

  // Saving

  /**
   * If the purchase price has changed, tells the user that booked stock keeps the former one. If that was mistyped, the
   * stock has to be corrected too.
   */
  private stockReminder(): string {
    const { purchasePrice: before } = this.filledWith.itemPriceDetails;
    const { purchasePrice, openingStock } = this.state.itemPriceDetails;
    const hasFormerPrice = openingStock.some(
      ({ qty, unitPrice }) => Number(qty) !== 0 && Number(unitPrice) === Number(before),
    );
    if (!hasFormerPrice || Number(purchasePrice) === Number(before)) return '';
    return `. Opening stock still counts as bought at Rs. ${convertToCurrency(before)} each`;
  }

  /**
   * Stock is converted between pieces, dozens and gross, but prices stay as typed. Other units are only renamed, as the
   * app does not know how many bottles are in a carton.
   */
  private unitReminder(): string {
    const [before, now] = [this.filledWith, this.state].map(({ unitsVal }) => unitsVal.value);
    if (before === now) return '';
    return unitFactor(before, now) === 1 ? `. 1 ${before} now counts as 1 ${now}` : `. Its prices are now for 1 ${now}`;
  }

  /**
   * Prices in a shop often include GST, but those of items don't. New items may also begin in a group with 0 %, which can't
   * be changed once they have been billed.
   */
  private gstReminder(): string {
    const { chargesGst, itemGroup } = this.props;
    if (!chargesGst) return '';
    const rate = Number(itemGroup?.taxPercentage);
    return rate ? `. Bills add ${rate}% GST to its price` : '. It is billed without GST';
  }

  protected onSaveBtnClick = () => {
    const { uploadingImage, unitsVal, attrValues, itemPriceDetails } = this.state;
    const { itemGroup = {}, dispatch } = this.props;
    if (uploadingImage.length > 0) return this.showErrorUI(ErrorTexts.plzWaitImgUploading);
    const [firstAttribute] = attributeOrderOf(itemGroup);
    if (!firstAttribute) return this.showErrorUI('Please add an attribute to the item group');
    const hasValue = attrValues.some(({ id }) => id === firstAttribute);
    if (!unitsVal.value || !hasValue) {
      this.change({
        unitsVal: { ...unitsVal, error: unitsVal.value ? undefined : missing('Please select unit') },
        collectionError: hasValue ? undefined : missing(AppStrings.error_cannot_be_empty),
      });
      return this.refuseForm();
    }
    const { purchasePrice, wholeSalePrice, retailSalePrice } = itemPriceDetails;
    if ([purchasePrice, wholeSalePrice, retailSalePrice].some((price) => priceOf(price) === undefined)) {
      return this.showErrorUI(WRONG_PRICE);
    }
    const { item, state, filledWith } = this;
    const [previousName, name] = [filledWith, state].map((form) => itemSavePayload(form, itemGroup, item).name);
    this.send<InventoryItem>(
      (callbacks) =>
        dispatch(
          item
            ? itemsActions.updateItemDetails({
                itemId: item.id,
                ...itemUpdate(state, filledWith, itemGroup, item),
                ...callbacks,
              })
            : itemsActions.addNewItems({ data: itemSavePayload(state, itemGroup), ...callbacks }),
        ),
      {
        success: item
          ? `Item updated successfully${this.stockReminder()}${this.unitReminder()}`
          : `Item created successfully${this.gstReminder()}`,
        onSuccess: () => {
          this.param('onCreationSuccess')?.();
          if (name !== previousName) this.param('onRenamed')?.(name);
        },
      },
    );
  };
}
