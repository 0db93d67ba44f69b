import { AppStrings } from '@/resources/AppStrings';
import { nameIncludes } from '@/utils/names';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';
import { billedPriceOf, findSameLine } from '@/vouchers/model/returns/returnedLines';
import type { CreditDebitNoteVoucherDraft } from '@/vouchers/model/types';
import { exactFirst } from './exactFirst';
import type { InventoryItem, ItemListFilter } from './types';

/** A line of a bill, with the fields of its item that the filter needs. */
type BilledLine = VoucherLineItem & Partial<Pick<InventoryItem, 'isBasicType' | 'partyId'>>;

/** Converts the lines of a bill to item rows. They show the billed quantity, not what can still be returned. */
export const returnableItems = (lines: BilledLine[] = []): InventoryItem[] =>
  lines.map((line) => ({
    ...line,
    id: Number(line.itemId ?? line.id),
    itemId: Number(line.itemId ?? line.id),
    name: line.name ?? line.itemName ?? '',
    itemName: line.itemName ?? line.name,
    numericSkuBarcode: line.numericSkuBarcode ? Number(line.numericSkuBarcode) : undefined,
    currentQty: { qtySum: Number(line.qty) },
    billedAt: billedPriceOf(line),
  }));

/** Whether a part of the line can still be returned, after this note and all others for the same bill. */
export const isLeftToReturn = (
  line: Pick<InventoryItem, 'indexNo'>,
  { items, referenceVoucher }: Pick<CreditDebitNoteVoucherDraft, 'items' | 'referenceVoucher'>,
): boolean =>
  Number(findSameLine(items, line)?.qty ?? 0) < Number(referenceVoucher?.left?.quantities[Number(line.indexNo)]);

const namesOf = ({ name, itemName, skuBarcode, description, partyDesignCode }: InventoryItem) => [
  name,
  itemName,
  skuBarcode,
  description,
  partyDesignCode,
];

const isChosen = (chosen: { id: string }[] | undefined, id: unknown) =>
  !chosen?.length || chosen.some((one) => String(one.id) === String(id));

/** Whether the item has this type. Any type other than "basic" and "advance" matches all items. */
const isOfType = ({ isBasicType = false }: InventoryItem, type?: string) =>
  type === AppStrings.basic ? isBasicType : type !== AppStrings.advance || !isBasicType;

export const searchReturnable = (
  items: InventoryItem[],
  text: string,
  isBarcode: boolean,
  { selectedItemGroup, selectedParties, selectedItemType }: ItemListFilter,
): InventoryItem[] => {
  const found = items.filter(
    (item) =>
      (isBarcode ? [String(item.numericSkuBarcode ?? '')] : namesOf(item)).some((name) => nameIncludes(name, text)) &&
      isChosen(selectedItemGroup, item.itemGroupId) &&
      isChosen(selectedParties, item.partyId) &&
      isOfType(item, selectedItemType),
  );
  return exactFirst(found, text);
};
