import type { Amount, VoucherLineItem } from '../calculation/types';
import { withoutAbsent } from '../withoutAbsent';

/** A line as the server has it: under names of its own, in some old vouchers with the tax rate misspelt. */
export type ServerLine = VoucherLineItem & { taxPercenatge?: Amount };

/** Lines for a draft. Stock items fill what a line lacks and never override it. */
export const mapItemsToStore = (
  lines: ServerLine[] | null | undefined,
  items?: Partial<VoucherLineItem>[] | null,
): VoucherLineItem[] => {
  const itemsById = new Map(items?.map((item) => [String(item.id), item]));
  return (lines ?? []).map((line) => {
    // Where the two differ, `itemId` is the item's. Both have to hold it: the engine reads one, the lists the other.
    const id = line.itemId || line.id;
    return {
      ...itemsById.get(String(id)),
      ...line,
      ...withoutAbsent({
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

/** The lines of a bill have numbers of their own, which notes name. A backend that gives them none has them in their order. */
export const applyIndexNo = <Line extends Pick<VoucherLineItem, 'indexNo'>>(lines: Line[]): Line[] =>
  lines.map((line, index) => ({ ...line, indexNo: line.indexNo ?? index + 1 }));
