import { AppStrings } from '@/resources/AppStrings';
import { round, roundOff } from '@/utils/roundOff';
import { priceLine } from '../calculation/calculateLineItem';
import { sumOf } from '../calculation/sumOf';
import type { Amount, VoucherLineItem } from '../calculation/types';
import { findSameLine } from '../returns/returnedLines';

/** Voucher lines and search results identify their item by `id`, by `itemId` or by both. */
interface ItemIds {
  id?: Amount | null;
  itemId?: Amount | null;
}

type Numbered = Pick<VoucherLineItem, 'serialNo' | 'indexNo'>;

export interface ItemSummaryTotals {
  totalQty: number;
  totalLines: number;
  lineAmount: number;
}

const itemIdOf = ({ id, itemId }: ItemIds): string => String(id || itemId || '');

const holdsItem = (item: ItemIds) => {
  const searched = itemIdOf(item);
  return (line: ItemIds): boolean => searched !== '' && itemIdOf(line) === searched;
};

/** The first line with this item. */
export const getSelectedItemForSearchResultRow = <Line extends ItemIds>(
  lines: Line[] | null | undefined,
  item: ItemIds,
): Line | undefined => lines?.find(holdsItem(item));

/** A text with the serial numbers of the first three lines that contain the item, or null if there are none. */
export const getSelectedItemTextForSearchResultRow = (
  lines: (ItemIds & Numbered)[] | null | undefined,
  item: ItemIds,
): string | null => {
  const holders = lines?.filter(holdsItem(item)) ?? [];
  const numbers = holders.flatMap(({ serialNo }) => (serialNo ? `#${serialNo}` : [])).slice(0, 3);
  if (numbers.length === 0) return null;
  return AppStrings.selectedInLineItem + numbers.join(', ') + (holders.length > numbers.length ? ' ...' : '');
};

export const getSelectedItemTextForCreditDebit = (
  returnedLines: Numbered[] | null | undefined,
  line: Numbered,
): string | null => {
  if (!returnedLines) return null;
  const returned = findSameLine(returnedLines, line);
  return returned ? `${AppStrings.selectedInLineItem} #${returned.serialNo}` : '';
};

/** If an entry has only one of `id` and `itemId`, copies it to the other. */
export const normalizeItemsData = <Entry extends ItemIds>(entries: Entry[] | null | undefined): Entry[] =>
  (entries ?? []).map((entry) => {
    if ('id' in entry === 'itemId' in entry) return entry;
    return 'id' in entry ? { ...entry, itemId: entry.id } : { ...entry, id: entry.itemId };
  });

export const getItemSummaryRowDetails = (lines: VoucherLineItem[] | null | undefined): ItemSummaryTotals => ({
  // 1.1 and 2.2 must not show as 3.3000000000000003.
  totalQty: round(
    sumOf(lines ?? [], ({ qty }) => Number(qty)),
    6,
  ),
  totalLines: lines?.length ?? 0,
  lineAmount: roundOff(sumOf(lines ?? [], (line) => priceLine(line, {}).lineAmount ?? 0)),
});
