import { sortBy } from 'es-toolkit';
import { holdsWords, isSameName } from '@/utils/names';
import type { InventoryItem } from './types';

/**
 * Sorts hits by how well they match: first an identical name or code, then names and then codes that contain the text
 * as whole words. A search for "701" therefore begins with "Saree 701", not with "Saree 7013".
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
