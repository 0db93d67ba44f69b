import { createRef } from 'react';
import { View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import { ImageCarousel } from '@/ui/images/ImageCarousel';
import type { PictureStripHandle } from '@/ui/images/PictureStrip';
import { ListFailure } from '@/ui/lists/ListFailure';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { ChoiceSheet, type ChoiceSheetHandle } from '@/ui/sheets/ChoiceSheet';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { carouselCont } from '@/ui/theme/commonStyles';
import { refreshEntries } from '@/utils/lists';
import { ItemGroupSheet, type ItemGroupSheetHandle } from '../../components/ItemGroupSheet';
import { itemsActions, itemsCreationActions } from '../../itemsActions';
import type { Amount, CatalogueLabel, ItemAttribute, ItemAttributeValue, ItemGroup } from '../../types';
import { AttributeValueSheet, type AttributeValueSheetHandle } from '../components/AttributeValueSheet';
import { HeaderLink } from '../components/HeaderLink';
import { ItemAdvancedSections } from '../components/ItemAdvancedSections';
import { ItemDetailsCard } from '../components/ItemDetailsCard';
import { ItemPicturesRow } from '../components/ItemPicturesRow';
import { formStyles } from '../formStyles';
import { getItemName, isFirstAttribute, valueInName, withoutMarkups, withValue } from '../itemForm';
import { stockInUnit } from '../openingStock';
import { type ItemFormProps, ItemFormScreen, type ItemFormState, newItemForm } from './ItemFormScreen';

const { CREATE, CREATE_FROM_PURCHASE_INVENTORY, EDIT } = AppConstants.ITEM_CREATION_MODE;

interface Props extends ItemFormProps {
  itemAttributes: ItemAttribute[];
  itemTagsListing: CatalogueLabel[];
  units: ConfigurationEntry[];
}

interface State extends ItemFormState {
  /**
   * Whether attribute values can be changed. For a stored item the user has to confirm this, as it changes the name and
   * code.
   */
  isCodeEditable: boolean;
  /** The attribute whose change the user is asked to confirm. */
  dialogItem?: ItemAttribute;
}

class Screen extends ItemFormScreen<Props, State> {
  override state: State = { ...newItemForm, isCodeEditable: this.mode !== EDIT };

  /** `basicPrice` is only another view of the prices in `itemPriceDetails`. */
  protected override readonly nonFormState = [
    'basicPrice',
    'isAdvanceOption',
    'isCreateVariantEnable',
    'isCodeEditable',
    'collectionError',
    'showCarousel',
    'loadingFailure',
  ] as const;

  private groupSheet = createRef<ItemGroupSheetHandle>();
  private valueSheet = createRef<AttributeValueSheetHandle>();
  private unitSheet = createRef<ChoiceSheetHandle>();
  private carousel = createRef<PictureStripHandle>();

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(configurationActions.getUnits());
    this.loadAttributes();
  }

  override render() {
    const { imageData, uploadingImage, isAdvanceOption, loadingFailure } = this.state;
    const title = this.item ? `${this.item.name}-${this.item.itemCode ?? ''}` : AppStrings.createNewItem;
    if (loadingFailure !== undefined) {
      return this.renderForm({ title }, <ListFailure message={loadingFailure} onRetry={this.loadStoredItem} />);
    }
    return this.renderForm(
      {
        title,
        action: this.item ? AppStrings.update : AppStrings.save,
        onAction: this.onSaveBtnClick,
      },
      <>
        <SectionHeader containerStyle={formStyles.firstHeader} title={AppStrings.items_details}>
          {!this.item && this.renderVariantLink()}
        </SectionHeader>
        <ItemPicturesRow
          images={imageData}
          onAdd={this.addPictures}
          onShow={this.showPicture}
          uploading={uploadingImage}
        />
        {this.renderDetails()}
        {isAdvanceOption && this.renderAdvanced()}
      </>,
      this.renderOverlays(),
    );
  }

  private renderVariantLink() {
    return this.state.isCreateVariantEnable ? (
      <HeaderLink onPress={this.onClickCreateVariant} text={AppStrings.createVariant} />
    ) : (
      <HeaderLink onPress={this.setDefaultValues} text={AppStrings.removeVariant} />
    );
  }

  private renderDetails() {
    const { itemGroup = {}, itemAttributes } = this.props;
    const { isAdvanceOption, isLoading, attrValues, collectionError, unitsVal, EshopStatus } = this.state;
    return (
      <ItemDetailsCard
        areAttributesLoading={isLoading}
        onAttributesRetry={this.retryAttributes}
        attributes={itemAttributes}
        attrValues={attrValues}
        collectionError={collectionError}
        description={this.field('desc')}
        group={itemGroup}
        isAdvanceOption={isAdvanceOption}
        isInStore={EshopStatus}
        itemName={this.item ? undefined : this.newName()}
        onAttributePress={this.onAttributePress}
        onGroupPress={this.mode === CREATE ? () => this.groupSheet.current?.openSheet() : undefined}
        onMoreOrLess={isAdvanceOption ? this.showLessFields : () => this.change({ isAdvanceOption: true })}
        onStoreChange={this.setInStore}
        onUnitPress={this.openUnits}
        price={isAdvanceOption ? undefined : { ...this.field('basicPrice'), onTextChange: this.setPrice }}
        unit={unitsVal}
      />
    );
  }

  private newName() {
    const { itemGroup = {} } = this.props;
    const { attrValues } = this.state;
    return attrValues.some(({ data }) => data) ? getItemName(itemGroup, attrValues) : '';
  }

  private renderAdvanced() {
    const { itemPriceDetails, selectCatalogueLabels, partyDetails } = this.state;
    const canUnlink = this.mode === CREATE_FROM_PURCHASE_INVENTORY && partyDetails.party;
    return (
      <ItemAdvancedSections
        labels={refreshEntries(selectCatalogueLabels, this.props.itemTagsListing)}
        onLabelRemove={this.removeLabel}
        onLabelsPress={this.openLabels}
        onPricesPress={this.openPrices}
        onUnlink={canUnlink ? this.unlinkVendor : undefined}
        onVendorPress={this.openVendor}
        prices={itemPriceDetails}
        vendor={this.item && !partyDetails.party ? undefined : partyDetails}
      />
    );
  }

  private renderOverlays() {
    const { units, dispatch } = this.props;
    const { imageData, showCarousel, dialogItem } = this.state;
    return (
      <>
        <ItemGroupSheet onNewGroup={this.createGroup} onSelect={this.setGroup} ref={this.groupSheet} />
        <ChoiceSheet
          choices={units}
          onChoose={({ value }) => this.setUnit(value)}
          onReload={(callbacks) => dispatch(configurationActions.getUnits(callbacks))}
          ref={this.unitSheet}
          textOf={({ key }) => key}
          title={AppStrings.selectUnits}
        />
        <AttributeValueSheet
          dispatch={dispatch}
          onChoose={this.setAttributeValue}
          onFailure={this.showErrorUI}
          ref={this.valueSheet}
        />
        <ConfirmDialog
          cancelLabel={AppStrings.cancel}
          message={AppStrings.warningItemCodeSku}
          okLabel="Continue"
          onCancelPress={() => this.setState({ dialogItem: undefined })}
          onOkPress={this.allowCodeChange}
          title={AppStrings.warningItemAttrTitle}
          visible={dialogItem !== undefined}
        />
        {showCarousel && (
          <View style={carouselCont}>
            <ImageCarousel
              images={imageData}
              onCloseClick={this.hideCarousel}
              onDeleteClick={this.deletePicture}
              ref={this.carousel}
              showAdd={false}
              showDelete
            />
          </View>
        )}
        {this.renderMessageLoader()}
      </>
    );
  }

  private showPicture = (position: number) =>
    this.setState({ showCarousel: true }, () => this.carousel.current?.setCurrentPostion(position));

  // The group

  private setGroup = (group?: ItemGroup) => this.props.dispatch(itemsCreationActions.setItemGroup({ itemGrp: group }));

  private createGroup = (groupName: string) =>
    this.props.dispatch(
      navigationActions.showItemGroupCreationScreen({ fromScreen: AppStrings.itemGrpCreation, groupName }),
    );

  // Attributes, unit and price

  private loadAttributes() {
    this.props.dispatch(
      itemsActions.getItemAttributes({
        onSuccess: this.hideLoader,
        onFailure: this.endLoader,
      }),
    );
  }

  private retryAttributes = () => {
    this.change({ isLoading: true });
    this.loadAttributes();
  };

  private onAttributePress = (attribute: ItemAttribute) => {
    const { attrValues, isCodeEditable } = this.state;
    if (!isCodeEditable) return this.setState({ dialogItem: attribute });
    const isNamed = attrValues.some(({ data }) => data);
    const suggestion = isNamed ? '' : valueInName(this.props.itemGroup, this.param('itemName'));
    this.valueSheet.current?.openSheet(attribute, suggestion);
  };

  private allowCodeChange = () => {
    const { dialogItem } = this.state;
    this.setState({ isCodeEditable: true, dialogItem: undefined });
    if (dialogItem) this.valueSheet.current?.openSheet(dialogItem);
  };

  private setAttributeValue = (attribute: ItemAttribute, data: ItemAttributeValue) => {
    const id = String(attribute.id);
    this.setState(({ attrValues, collectionError }) => ({
      attrValues: withValue(attrValues, { id, data }),
      collectionError: isFirstAttribute(this.props.itemGroup, id) ? undefined : collectionError,
    }));
  };

  private openUnits = () => this.unitSheet.current?.openSheet();

  /** For a stored item, the opening stock is converted to the new unit. */
  private setUnit = (value: string) =>
    this.setState(({ unitsVal, itemPriceDetails }) => ({
      unitsVal: { value },
      itemPriceDetails: this.item
        ? {
            ...itemPriceDetails,
            openingStock: stockInUnit(itemPriceDetails.openingStock, unitsVal.value, value),
          }
        : itemPriceDetails,
    }));

  /** Sets one price for wholesale and retail, without markups. */
  private setPrice = (typed: Amount) => {
    // An empty field counts as 0.
    const price = typed || '0';
    this.setState(({ itemPriceDetails }) => ({
      basicPrice: { value: String(typed) },
      itemPriceDetails: { ...itemPriceDetails, ...withoutMarkups, wholeSalePrice: price, retailSalePrice: price },
    }));
  };

  /** Hides the advanced fields. All prices stay as they are until the user types a new one. */
  private showLessFields = () =>
    this.change({ isAdvanceOption: false, basicPrice: { value: String(this.state.itemPriceDetails.wholeSalePrice) } });
}

/** The form that creates or edits an item. */
export const ItemCreationScreen = connectScreen(({ items, itemCreation, configuration, companies }) => ({
  itemGroup: itemCreation.itemGroup,
  itemAttributes: items.itemAttributes,
  itemTagsListing: items.itemTagsListing,
  units: configuration.units,
  chargesGst: companies.branches.some(({ gstBusinessType }) => gstBusinessType === AppStrings.regularGSTBusinessKey),
}))(Screen);
