import type { PartySalesDiscount, VoucherLineItem } from '../calculation/types';
import type { PurchaseSalesVoucherDraft, VoucherParty } from '../types';
import { getLineItemUnitPrice as sellingPriceOf } from '../calculation/unitPrice';
import { isSalesRelatedVoucher, voucherConfigurator } from '../voucherConfigurator';

type PricedItem = Pick<
  VoucherLineItem,
  'itemGroupId' | 'unitPurchasePrice' | 'unitSellWholeSalePrice' | 'unitSellRetailPrice'
>;

/**
 * The unit price of an item on a voucher of this type. On sales, it depends on the party's terms for the item group.
 */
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
 * Whether the voucher keeps its own copy of the party's terms, because it was saved or combines saved vouchers. The
 * user can then change them for this voucher only: the party may have agreed to other terms since.
 */
export const hasOwnTerms = ({ id, vouchersToCombine }: PurchaseSalesVoucherDraft): boolean =>
  id !== null || vouchersToCombine.length > 0;

export const getVoucherIdsFromVouchers = (vouchers: { _id: string }[] | null | undefined): string[] =>
  (vouchers ?? []).map(({ _id }) => _id);

export const hasSubType = (voucher: { subType?: string | null }): boolean => Boolean(voucher.subType);

/** The label in the voucher list for a sales voucher that was made from estimations. */
export const VoucherSubType = (subType: string | null | undefined): string | undefined =>
  subType && subType === voucherConfigurator.SALES.subType ? 'Sestimation' : undefined;
