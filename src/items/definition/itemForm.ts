import type { FormField } from '@/screen/BaseScreen';
import type { FilledForm } from '@/services/sendChanges';
import type { CatalogueLabel, InventoryItem, ItemGroup, ItemImage, ItemSavePayload } from '../types';
import type { ChosenValue, ItemPriceDetails, VendorLink } from './types';

/** An item while it is being created or edited. Its group stands in the slice `itemCreation`. */
export interface ItemForm {
  /** In the order in which the attributes first got a value: name and code follow it. */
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

/** Selling prices that follow no markup. */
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

/** Of other groups' attributes a new item has no values: they would stand in its name, and no field would show them. */
export const valuesOfGroup = (group: Partial<ItemGroup> | undefined, attrValues: readonly ChosenValue[]) => {
  const order = attributeOrderOf(group);
  return attrValues.filter(({ id }) => order.includes(id));
};

/** The attribute that each item of the group must have a value of. */
export const isFirstAttribute = (group: Partial<ItemGroup> | undefined, id: string): boolean =>
  attributeOrderOf(group)[0] === String(id);

/** "Shirts Red Large". A group that is only called a group adds nothing to the names of its items. */
export const getItemName = ({ name = '' }: Partial<ItemGroup>, attrValues: readonly ChosenValue[]): string =>
  [name.toLowerCase().includes('group') ? '' : name, ...attrValues.map(({ data }) => data?.name)]
    .filter(Boolean)
    .join(' ');

/** What is left to be chosen for an item of this name: the group says "Shirts" of "Shirts Red" already. */
export const valueInName = (group: Partial<ItemGroup> = {}, itemName = ''): string => {
  const prefix = `${getItemName(group, [])} `;
  return itemName.toLowerCase().startsWith(prefix.toLowerCase()) ? itemName.slice(prefix.length).trim() : itemName;
};

/** "SH-RD-L" */
export const getItemCode = ({ code }: Partial<ItemGroup>, attrValues: readonly ChosenValue[]): string =>
  [code, ...attrValues.map(({ data }) => data?.code)].filter(Boolean).join('-');

/** What a price field holds: nothing typed is 0, and what is no price at all is told apart. */
export const priceOf = (typed: InventoryItem['unitPrice'] | null): number | undefined => {
  const price = Number(typed ?? 0);
  return Number.isFinite(price) && price >= 0 ? price : undefined;
};

export const WRONG_PRICE = 'Price values cannot be lesser than 0';

const isSameNumber = (one: unknown, other: unknown): boolean =>
  one !== undefined && one !== null && one !== '' && Number(one) === Number(other ?? NaN);

/** Puts a value in place of the one that the attribute has, or behind the others. */
export const withValue = (attrValues: readonly ChosenValue[], chosen: ChosenValue): ChosenValue[] =>
  attrValues.some(({ id }) => id === chosen.id)
    ? attrValues.map((former) => (former.id === chosen.id ? chosen : former))
    : [...attrValues, chosen];

/** What is sent to save a new item. The prices have been checked. */
export const itemSavePayload = (
  form: ItemForm,
  group: Partial<ItemGroup>,
  stored?: Pick<InventoryItem, 'name' | 'itemCode'>,
): ItemSavePayload => {
  const { attrValues, partyDetails, itemPriceDetails: prices } = form;
  // Made in the middle of a voucher, an item has a typed name and no values: its group's name would take the place.
  const typed = attrValues.some(({ data }) => data) ? undefined : stored;
  const order = attributeOrderOf(group);
  // What the group has lost since stays the item's own: it is part of the name and the code.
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
    // The pricing screen has an entry for each branch.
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

/** Of a stored item only what has been changed is sent. */
export const filledItem = (
  form: ItemForm,
  filledWith: ItemForm,
  group: Partial<ItemGroup>,
  stored: Pick<InventoryItem, 'name' | 'itemCode'>,
): FilledForm<Partial<ItemSavePayload>> => ({
  data: itemSavePayload(form, group, stored),
  filledWith: itemSavePayload(filledWith, group, stored),
  record: stored,
});
