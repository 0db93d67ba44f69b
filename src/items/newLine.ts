import { AppConstants } from '@/resources/AppConstants';
import type { PartySalesDiscount, VoucherLineItem } from '@/vouchers/model/calculation/types';
import { isPurchaseRelatedVoucher } from '@/vouchers/model/voucherConfigurator';
import { getLineItemUnitPrice } from '@/vouchers/model/drafts/voucherHelpers';
import type { InventoryItem, ItemGroup } from './types';

/** A line that has not been added to its voucher yet. */
export type NewLine = InventoryItem & VoucherLineItem;

interface NewLineOptions {
  voucherType: string;
  /** Gives the line its HSN and tax rate. */
  group: Pick<ItemGroup, 'id' | 'hsn' | 'taxPercentage'>;
  /** The terms of the voucher's party. */
  salesDiscounts?: PartySalesDiscount[] | null;
}

/**
 * The fields that every new line starts with, whether its item comes from the catalogue or, for a note, from a bill.
 */
export const startLine = (item: InventoryItem): NewLine => {
  const id = item.itemId ?? item.id;
  return {
    ...item,
    id,
    itemId: id,
    qty: Number(item.qty) || 1,
    price: item.unitPrice,
    discountValue: String(item.discountValue || 0),
    discountUnit: String(item.discountUnit || AppConstants.DISCOUNT_UNIT_PERCENT),
  };
};

/** The line that a picked item adds to a sales or purchase voucher. */
export const newLine = (item: InventoryItem, { voucherType, group, salesDiscounts }: NewLineOptions): NewLine => {
  const rowPrice = isPurchaseRelatedVoucher(voucherType) ? item.unitPurchasePrice : item.unitSellWholeSalePrice;
  return {
    ...startLine(item),
    unitSellPrice: String(rowPrice ?? 0),
    itemName: item.name,
    itemGroup: { ...group },
    hsn: group.hsn,
    taxPercentage: group.taxPercentage,
    unitPrice: getLineItemUnitPrice(voucherType, item, salesDiscounts) ?? 0,
  };
};
