import { sortBy } from 'es-toolkit';
import { getItemAttributeValues } from '../itemsActions';
import type { Amount, InventoryItem } from '../types';
import type { ItemForm } from './itemForm';
import { PURCHASE_PRICE, WHOLESALE_PRICE } from './itemForm';
import type { ChosenValue } from './types';

const priceText = (stored: Amount | undefined): Amount => (Number(stored) ? stored! : '0');

/**
 * Fills the form from a stored item, except for its attribute values, which have to be loaded. A copy for a new item
 * leaves out picture ids, stock and the vendor's code.
 */
export const formOfItem = (item: InventoryItem, { isCopy }: { isCopy: boolean }): Omit<ItemForm, 'attrValues'> => ({
  imageData: isCopy
    ? (item.images ?? []).map(({ fileType, name, url }) => ({ fileType, name, url }))
    : (item.images ?? []),
  selectCatalogueLabels: item.tags ?? [],
  unitsVal: { value: item.unit ?? '' },
  desc: { value: item.description ?? '' },
  itemPriceDetails: {
    purchasePrice: priceText(item.unitPurchasePrice),
    wholeSalePrice: priceText(item.unitSellWholeSalePrice),
    retailSalePrice: priceText(item.unitSellRetailPrice),
    exclusiveTax: item.exclusiveOfTax ?? true,
    rateCode: item.rateCode ?? '',
    wholesaleMarkup: item.wholesaleMarkup ?? '0',
    wholesaleMarkupBase: item.wholesaleMarkupBase ?? PURCHASE_PRICE,
    retailMarkup: item.retailMarkup ?? '0',
    retailSaleMarkupBase: item.retailMarkupBase ?? WHOLESALE_PRICE,
    isMarkupInclude: item.partyId ? true : (item.includeMarkUp ?? false),
    wspAdjustment: item.wspAdjustment ?? '0',
    rspAdjustment: item.rspAdjustment ?? '0',
    wspAuto: item.wspAuto,
    rspAuto: item.rspAuto,
    openingStock: isCopy ? [] : (item.openingStock ?? []),
  },
  // Keeps the link to the vendor. Until the vendor has been loaded, only the id is known.
  partyDetails: {
    party: item.partyId ? { id: item.partyId } : undefined,
    partyCode: item.partyId && !isCopy ? (item.partyDesignCode ?? '') : '',
  },
  EshopStatus: item.eShopVisibility ?? false,
});

/** The attributes of the item, each with the id of the chosen value, if there is one. */
const valueIdsOf = ({ itemAttributesDetails, attributeConfig = [], ...item }: InventoryItem) =>
  (itemAttributesDetails ?? attributeConfig.map(() => undefined)).map((detail, position) => {
    const id = String(detail?.itemAttributeId || attributeConfig[position] || '');
    return { id, valueId: itemAttributesDetails ? detail?.value?.itemAttributeValueId : item[id] };
  });

/**
 * Sorts the values in the order in which the item's name contains them, as this order is not stored anywhere else. In
 * any other order, saving a new price would rename the item.
 */
export const inOrderOfName = (name: string, values: ChosenValue[]): ChosenValue[] => {
  const placeOf = ({ data }: ChosenValue) => (data ? ` ${name} `.indexOf(` ${data.name} `) : name.length);
  return values.some((value) => placeOf(value) === -1) ? values : sortBy(values, [placeOf]);
};

/** Loads the attribute values of a stored item. A value that has been deleted since has no `data`. */
export const fetchChosenValues = async (item: InventoryItem): Promise<ChosenValue[]> => {
  const values = await Promise.all(
    valueIdsOf(item).map(async ({ id, valueId }) => {
      if (id === '' || !valueId) return { id };
      const { values } = await getItemAttributeValues({ itemAttrId: id });
      return { id, data: values.find((value) => String(value.id) === String(valueId)) };
    }),
  );
  return inOrderOfName(item.name, values);
};
