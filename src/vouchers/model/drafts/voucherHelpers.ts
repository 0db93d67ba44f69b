import type { PartySalesDiscount, VoucherLineItem } from '../calculation/types';
import type { PurchaseSalesVoucherDraft, VoucherParty } from '../types';
import { getLineItemUnitPrice as sellingPriceOf } from '../calculation/unitPrice';
import { isSalesRelatedVoucher, voucherConfigurator } from '../voucherConfigurator';

type PricedItem = Pick<
  VoucherLineItem,
  'itemGroupId' | 'unitPurchasePrice' | 'unitSellWholeSalePrice' | 'unitSellRetailPrice'
>;

/** What an item costs on a voucher of the type: selling prices depend on the party's terms for the item's group. */
export const getLineItemUnitPrice = (
  voucherType: string,
  item: PricedItem,
  salesDiscounts?: PartySalesDiscount[] | null,
) =>
  isSalesRelatedVoucher(voucherType)
    ? sellingPriceOf(item.itemGroupId, item.unitSellWholeSalePrice, item.unitSellRetailPrice, salesDiscounts)
    : item.unitPurchasePrice;

export const getSalesDiscount = (party: VoucherParty | null | undefined): PartySalesDiscount[] =>
  party?.salesDiscounts ?? [];

/**
 * Whether the terms of a voucher are its own: it has been saved, or is made of vouchers that were. What is changed in them
 * holds for this voucher; with its party, others may have been agreed since.
 */
export const hasOwnTerms = ({ id, vouchersToCombine }: PurchaseSalesVoucherDraft): boolean =>
  id !== null || vouchersToCombine.length > 0;

export const getVoucherIdsFromVouchers = (vouchers: { _id: string }[] | null | undefined): string[] =>
  (vouchers ?? []).map(({ _id }) => _id);

export const hasSubType = (voucher: { subType?: string | null }): boolean => Boolean(voucher.subType);

/** What the voucher list shows of a sales voucher that was made from estimations. */
export const VoucherSubType = (subType: string | null | undefined): string | undefined =>
  subType && subType === voucherConfigurator.SALES.subType ? 'Sestimation' : undefined;
