import { sortBy } from 'es-toolkit';
import type { InventoryItem } from './types';

/** Whoever types a whole name or code wants that item, not one that holds the text somewhere. */
export const exactFirst = (found: InventoryItem[], text: string): InventoryItem[] => {
  const wanted = text.trim().toLowerCase();
  const isExact = ({ name, itemCode, skuBarcode, partyDesignCode, numericSkuBarcode }: InventoryItem) =>
    [name, itemCode, skuBarcode, partyDesignCode, numericSkuBarcode].some(
      (value) => String(value ?? '').toLowerCase() === wanted,
    );
  return wanted ? sortBy(found, [(item) => !isExact(item)]) : found;
};
