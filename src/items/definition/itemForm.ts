import type { FormField } from '@/screen/BaseScreen';
import type { FilledForm } from '@/services/sendChanges';
import type { CatalogueLabel, InventoryItem, ItemGroup, ItemImage, ItemSavePayload } from '../types';
import type { ChosenValue, ItemPriceDetails, VendorLink } from './types';

/** An item while it is being created or edited. Its group is in the slice `itemCreation`. */
export interface ItemForm {
  /** In the order in which they were first chosen, which is also their order in the item's name and code. */
  attrValues: ChosenValue[];
  unitsVal: FormField;
  desc: FormField;
  itemPriceDetails: ItemPriceDetails;
  partyDetails: VendorLink;
  selectCatalogueLabels: CatalogueLabel[];
  imageData: ItemImage[];
  EshopStatus: boolean;
}

export const PURCHASE_PRICE = 'unitPurchasePrice';
export const WHOLESALE_PRICE = 'unitSellWholeSalePrice';

/** The markup fields of an item whose selling prices are typed, not calculated. */
export const withoutMarkups = {
  wholesaleMarkup: '0',
  wholesaleMarkupBase: PURCHASE_PRICE,
  retailMarkup: '0',
  retailSaleMarkupBase: WHOLESALE_PRICE,
  isMarkupInclude: false,
  wspAdjustment: '0',
  rspAdjustment: '0',
  wspAuto: false,
  rspAuto: false,
  rateCode: '',
};

const noPrices: ItemPriceDetails = {
  purchasePrice: '0',
  wholeSalePrice: '0',
  retailSalePrice: '0',
  exclusiveTax: true,
  openingStock: [],
  ...withoutMarkups,
};

export const newItem: ItemForm = {
  attrValues: [],
  unitsVal: { value: 'pcs' },
  desc: { value: '' },
  itemPriceDetails: noPrices,
  partyDetails: { partyCode: '' },
  selectCatalogueLabels: [],
  imageData: [],
  EshopStatus: true,
};

export const attributeOrderOf = (group?: Partial<ItemGroup>): string[] =>
  (group?.itemAttributeConfig?.attributeOrder ?? []).map(String);

/**
 * Removes values of attributes that the group does not have. The form has no field for them, but they would be in the
 * item's name.
 */
export const valuesOfGroup = (group: Partial<ItemGroup> | undefined, attrValues: readonly ChosenValue[]) => {
  const order = attributeOrderOf(group);
  return attrValues.filter(({ id }) => order.includes(id));
};

/** Whether this is the group's first attribute, the only one for which an item needs a value. */
export const isFirstAttribute = (group: Partial<ItemGroup> | undefined, id: string): boolean =>
  attributeOrderOf(group)[0] === String(id);

/** For example "Shirts Red Large". Leaves out a group name that contains the word "group". */
export const getItemName = ({ name = '' }: Partial<ItemGroup>, attrValues: readonly ChosenValue[]): string =>
  [name.toLowerCase().includes('group') ? '' : name, ...attrValues.map(({ data }) => data?.name)]
    .filter(Boolean)
    .join(' ');

/** The part of an item's name after its group: "Red" for "Shirts Red" in the group "Shirts". */
export const valueInName = (group: Partial<ItemGroup> = {}, itemName = ''): string => {
  const prefix = `${getItemName(group, [])} `;
  return itemName.toLowerCase().startsWith(prefix.toLowerCase()) ? itemName.slice(prefix.length).trim() : itemName;
};

/** For example "SH-RD-L". */
export const getItemCode = ({ code }: Partial<ItemGroup>, attrValues: readonly ChosenValue[]): string =>
  [code, ...attrValues.map(({ data }) => data?.code)].filter(Boolean).join('-');

/** Reads a price field. An empty field is 0, an invalid price is undefined. */
export const priceOf = (typed: InventoryItem['unitPrice'] | null): number | undefined => {
  const price = Number(typed ?? 0);
  return Number.isFinite(price) && price >= 0 ? price : undefined;
};

export const WRONG_PRICE = 'Price values cannot be lesser than 0';

const isSameNumber = (one: unknown, other: unknown): boolean =>
  one !== undefined && one !== null && one !== '' && Number(one) === Number(other ?? NaN);

/** Replaces the attribute's value, or appends the new one if it has none yet. */
export const withValue = (attrValues: readonly ChosenValue[], chosen: ChosenValue): ChosenValue[] =>
  attrValues.some(({ id }) => id === chosen.id)
    ? attrValues.map((current) => (current.id === chosen.id ? chosen : current))
    : [...attrValues, chosen];

/** Converts the form to the data that the backend stores. The prices must have been checked before. */
export const itemSavePayload = (
  form: ItemForm,
  group: Partial<ItemGroup>,
  stored?: Pick<InventoryItem, 'name' | 'itemCode'>,
): ItemSavePayload => {
  const { attrValues, partyDetails, itemPriceDetails: prices } = form;
  // An item that was created from a voucher has a typed name and no attribute values. It keeps that name.
  const typed = attrValues.some(({ data }) => data) ? undefined : stored;
  const order = attributeOrderOf(group);
  // The group may have lost attributes since the item was created. The item keeps their values, as its name and code
  // contain them.
  const lost = attrValues.filter(({ id, data }) => data && !order.includes(id)).map(({ id }) => id);
  const attributeConfig = [...order, ...lost];
  return {
    isBasicType: !partyDetails.party,
    name: typed?.name ?? getItemName(group, attrValues),
    itemCode: typed?.itemCode ?? getItemCode(group, attrValues),
    itemGroupId: group.id ?? '',
    unit: form.unitsVal.value,
    partyId: partyDetails.party?.id ?? '',
    partyDesignCode: partyDetails.partyCode,
    tags: form.selectCatalogueLabels,
    isMarkupInclude: prices.isMarkupInclude,
    unitPurchasePrice: priceOf(prices.purchasePrice) ?? 0,
    unitSellWholeSalePrice: priceOf(prices.wholeSalePrice) ?? 0,
    unitSellRetailPrice: priceOf(prices.retailSalePrice) ?? 0,
    exclusiveOfTax: prices.exclusiveTax,
    wholesaleMarkupBase: prices.isMarkupInclude ? prices.wholesaleMarkupBase : '',
    wholesaleMarkup: prices.wholesaleMarkup,
    retailMarkupBase: prices.isMarkupInclude ? prices.retailSaleMarkupBase : '',
    retailMarkup: prices.retailMarkup,
    description: form.desc.value,
    // The pricing screen adds an entry for each branch, even without stock.
    openingStock: prices.openingStock.filter(({ qty }) => Number(qty) !== 0),
    images: form.imageData,
    rateCode: prices.rateCode,
    wspAdjustment: prices.wspAdjustment,
    rspAdjustment: prices.rspAdjustment,
    wspAuto: prices.wspAuto,
    rspAuto: prices.rspAuto,
    isMarkupSameAsItemGroup:
      isSameNumber(prices.wholesaleMarkup, group.wholesaleMarkup) ||
      isSameNumber(prices.retailMarkup, group.retailMarkup),
    itemAttributes: attributeConfig.map(
      (attributeId) => attrValues.find(({ id }) => id === attributeId)?.data?.id ?? 'null',
    ),
    attributeConfig,
    eShopVisibility: form.EshopStatus,
  };
};

/** The arguments of `sendChanges`, which sends only the fields that the user has changed. */
export const itemUpdate = (
  form: ItemForm,
  filledWith: ItemForm,
  group: Partial<ItemGroup>,
  stored: Pick<InventoryItem, 'name' | 'itemCode'>,
): FilledForm<Partial<ItemSavePayload>> => ({
  data: itemSavePayload(form, group, stored),
  filledWith: itemSavePayload(filledWith, group, stored),
  record: stored,
});
