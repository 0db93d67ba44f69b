import { sortBy } from 'es-toolkit';
import { isSameName } from '@/utils/names';
import type { InventoryItem } from './types';

/** Whoever types a whole name or code wants that item, not one that holds the text somewhere. */
export const exactFirst = (found: InventoryItem[], text: string): InventoryItem[] => {
  const isExact = ({ name, itemCode, skuBarcode, partyDesignCode, numericSkuBarcode }: InventoryItem) =>
    [name, itemCode, skuBarcode, partyDesignCode, String(numericSkuBarcode ?? '')].some((value) =>
      isSameName(value, text),
    );
  return text.trim() ? sortBy(found, [(item) => !isExact(item)]) : found;
};
