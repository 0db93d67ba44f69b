import { roundOff } from '@/utils/roundOff';
import type { InventoryItem, ItemGroup, SkuLabelTexts } from './types';

/** Rounds the prices in a rate code. Those of older items were stored unrounded. */
const shortened = (rateCode = '') => rateCode.replace(/\d+\.\d{3,}/g, (price) => String(roundOff(price)));

/** The texts that can be printed on an item's label. */
export const skuLabelTexts = (item: InventoryItem, groups: readonly ItemGroup[]): SkuLabelTexts => ({
  description: item.description ?? '',
  itemCode: item.itemCode ?? '',
  itemCollectionName: '',
  itemGroupName: groups.find(({ id }) => id === item.itemGroupId)?.name ?? '',
  itemId: item.id,
  itemName: item.name,
  logoUrl: item.images?.[0]?.url ?? '',
  numericSkuBarcode: item.numericSkuBarcode ?? '',
  rateCode: shortened(item.rateCode),
  skuBarcode: item.skuBarcode ?? '',
  vendorDesignCode: item.partyDesignCode ?? '',
});
