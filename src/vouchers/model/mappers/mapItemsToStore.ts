import type { Amount, VoucherLineItem } from '../calculation/types';
import { omitUndefined } from '../omitUndefined';

/** A line as the backend returns it. Some old vouchers have its tax rate under a misspelt name. */
export type ServerLine = VoucherLineItem & { taxPercenatge?: Amount };

/** Converts the lines of a saved voucher for its draft. If a line lacks a field, it comes from the stock item. */
export const mapItemsToStore = (
  lines: ServerLine[] | null | undefined,
  items?: Partial<VoucherLineItem>[] | null,
): VoucherLineItem[] => {
  const itemsById = new Map(items?.map((item) => [String(item.id), item]));
  return (lines ?? []).map((line) => {
    // If the two differ, `itemId` is the item's id. The draft needs both fields, because the calculation reads one and
    // the lists read the other.
    const id = line.itemId || line.id;
    return {
      ...itemsById.get(String(id)),
      ...line,
      ...omitUndefined({
        id,
        itemId: id,
        name: line.itemName || line.name,
        skuBarcode: line.itemSkuBarCode || line.skuBarcode,
        taxPercentage: line.taxPercentage ?? line.taxPercenatge,
      }),
    };
  });
};

/** Numbers the lines of a voucher from 1. */
export const applySerialNo = <Line extends object>(lines: Line[]): (Line & { serialNo: number })[] =>
  lines.map((line, index) => ({ ...line, serialNo: index + 1 }));

/**
 * Notes refer to the lines of a bill by `indexNo`. If the backend sends none, the lines are numbered in their order.
 */
export const applyIndexNo = <Line extends Pick<VoucherLineItem, 'indexNo'>>(lines: Line[]): Line[] =>
  lines.map((line, index) => ({ ...line, indexNo: line.indexNo ?? index + 1 }));
