import { sortBy } from 'es-toolkit';
import { holdsWords, isSameName } from '@/utils/names';
import type { InventoryItem } from './types';

/**
 * Whoever types a whole name or code wants that item, and whoever types a number the design of this number: not one that
 * holds the text in the middle of another number, nor one that only has it in its code.
 */
export const exactFirst = (found: InventoryItem[], text: string): InventoryItem[] => {
  const distance = ({ name, itemCode, skuBarcode, partyDesignCode, numericSkuBarcode }: InventoryItem) => {
    const codes = [itemCode, skuBarcode, partyDesignCode, String(numericSkuBarcode ?? '')];
    if ([name, ...codes].some((value) => isSameName(value, text))) return 0;
    if (holdsWords(name, text)) return 1;
    return holdsWords(codes.join(' '), text) ? 2 : 3;
  };
  return text.trim() ? sortBy(found, [distance]) : found;
};
