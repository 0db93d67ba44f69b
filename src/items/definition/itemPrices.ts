import { round, roundOff } from '@/utils/roundOff';
import { voucherCalculation } from '@/vouchers/model/calculation/voucherCalculation';
import type { Amount, RoundOffRange } from '../types';
import { PURCHASE_PRICE, priceOf, WHOLESALE_PRICE } from './itemForm';
import type { ItemPriceDetails } from './types';

export type RetailBase = 'WSP' | 'PP';

/** The prices of an item while they are edited, as typed or worked out. */
export interface ItemPrices {
  purchasePrice: Amount;
  wholeSalePrice: Amount;
  retailSalePrice: Amount;
  /** The selling prices follow the purchase price by markups in percent. */
  incMarkup: boolean;
  markupPP: Amount;
  markupRetailPP: Amount;
  /** The price that the retail markup is put on. */
  retailSelectPrice: RetailBase;
  /** Whether the group's ranges round the prices. */
  wspAuto: boolean;
  rspAuto: boolean;
  /** What rounding takes off, or would take off. */
  roundOffValWSP: Amount;
  roundOffValRsp: Amount;
  /** Keeps the selling prices while the purchase price changes. */
  isSalePriceLocked: boolean;
}

type Ranges = readonly RoundOffRange[] | undefined;

/** A price that cannot be worked out shows as an empty field, which is not taken. */
const money = (amount: number): string => (Number.isFinite(amount) ? roundOff(amount).toFixed(2) : '');

/** An unfinished number such as "-" is none; nothing typed is 0. */
const numberOf = (typed: Amount): number => Number(typed);

/** Whether the group rounds prices at all: a single range without an end does not. */
export const canRoundPrice = (ranges: Ranges): boolean => {
  const [first] = ranges ?? [];
  return Boolean(first?.roundOffMethod) && typeof first?.endValue === 'number';
};

/** Eight places cut off what computing with doubles adds, and nothing of the price. */
const withMarkup = (base: Amount, markup: Amount): number => round(numberOf(base) * (1 + numberOf(markup) / 100), 8);

const markedUp = (base: Amount, markup: Amount, ranges: Ranges, isRounded: boolean) => {
  const derived = withMarkup(base, markup);
  const inRange =
    ranges && canRoundPrice(ranges) ? voucherCalculation.getRoundoffMultiplierValue(derived, [...ranges]) : 0;
  // No range holds the price.
  const rounded = inRange || derived;
  return { price: money(isRounded ? rounded : derived), adjustment: money(derived - rounded) };
};

const retailBaseOf = ({ retailSelectPrice, wholeSalePrice, purchasePrice }: ItemPrices): Amount =>
  retailSelectPrice === 'WSP' ? wholeSalePrice : purchasePrice;

/** The retail price as its markup makes it. */
export const deriveRetail = (prices: ItemPrices, ranges: Ranges): ItemPrices => {
  const { price, adjustment } = markedUp(retailBaseOf(prices), prices.markupRetailPP, ranges, prices.rspAuto);
  return { ...prices, retailSalePrice: price, roundOffValRsp: adjustment };
};

/** Both selling prices as the markups make them: the retail price may stand on the wholesale price. */
export const deriveSelling = (prices: ItemPrices, ranges: Ranges): ItemPrices => {
  const { price, adjustment } = markedUp(prices.purchasePrice, prices.markupPP, ranges, prices.wspAuto);
  return deriveRetail({ ...prices, wholeSalePrice: price, roundOffValWSP: adjustment }, ranges);
};

/** The markup that leads from one price to the other. On nothing there is no markup. */
const calculateMarkup = (price: Amount, base: Amount): number => {
  const markup = (100 * (numberOf(price) - numberOf(base))) / numberOf(base);
  return Number.isFinite(markup) ? round(markup, 8) : 0;
};

export const changePurchasePrice = (prices: ItemPrices, purchasePrice: string, ranges: Ranges): ItemPrices => {
  const changed = { ...prices, purchasePrice };
  if (!prices.incMarkup) return changed;
  if (!prices.isSalePriceLocked) return deriveSelling(changed, ranges);
  return { ...changed, markupPP: calculateMarkup(prices.wholeSalePrice, purchasePrice) };
};

export const changeWholesalePrice = (prices: ItemPrices, wholeSalePrice: string, ranges: Ranges): ItemPrices => {
  const markupPP = money(calculateMarkup(wholeSalePrice, prices.purchasePrice));
  const changed = { ...prices, wholeSalePrice, markupPP };
  return prices.incMarkup ? deriveRetail(changed, ranges) : changed;
};

export const changeRetailPrice = (prices: ItemPrices, retailSalePrice: string): ItemPrices => ({
  ...prices,
  retailSalePrice,
  markupRetailPP: money(calculateMarkup(retailSalePrice, retailBaseOf(prices))),
});

const isMarkup = (markup: Amount): boolean => Boolean(Number(markup));

/** An item does not tell whether its price is rounded: the adjustment is kept also of one that is not. */
const isRounded = (price: Amount, adjustment: Amount, base: Amount, markup: Amount): boolean =>
  Number(adjustment) !== 0 && money(withMarkup(base, markup) - Number(adjustment)) === money(Number(price));

export const pricesOf = (details: ItemPriceDetails, isEditMode: boolean): ItemPrices => ({
  purchasePrice: details.purchasePrice,
  wholeSalePrice: details.wholeSalePrice,
  retailSalePrice: details.retailSalePrice || '0',
  incMarkup: details.isMarkupInclude && (isMarkup(details.wholesaleMarkup) || isMarkup(details.retailMarkup)),
  markupPP: details.wholesaleMarkup,
  markupRetailPP: details.retailMarkup,
  retailSelectPrice: details.retailSaleMarkupBase === WHOLESALE_PRICE ? 'WSP' : 'PP',
  wspAuto: isRounded(details.wholeSalePrice, details.wspAdjustment, details.purchasePrice, details.wholesaleMarkup),
  rspAuto: isRounded(
    details.retailSalePrice,
    details.rspAdjustment,
    details.retailSaleMarkupBase === WHOLESALE_PRICE ? details.wholeSalePrice : details.purchasePrice,
    details.retailMarkup,
  ),
  roundOffValWSP: details.wspAdjustment,
  roundOffValRsp: details.rspAdjustment,
  isSalePriceLocked: isEditMode,
});

/** Here a price has to stand in each field, be it a 0. */
export const arePricesValid = ({ purchasePrice, wholeSalePrice, retailSalePrice }: ItemPrices): boolean =>
  [purchasePrice, wholeSalePrice, retailSalePrice].every((price) => price !== '' && priceOf(price) !== undefined);

/** The prices as the item keeps them. Without markups nothing is left of them. */
export const detailsOf = (
  prices: ItemPrices,
  rateCode: string,
): Omit<ItemPriceDetails, 'exclusiveTax' | 'openingStock'> => {
  const { incMarkup } = prices;
  return {
    purchasePrice: prices.purchasePrice,
    wholeSalePrice: prices.wholeSalePrice,
    retailSalePrice: prices.retailSalePrice,
    isMarkupInclude: incMarkup,
    rateCode: incMarkup ? rateCode : '',
    wholesaleMarkup: incMarkup ? prices.markupPP : '0',
    wholesaleMarkupBase: incMarkup ? PURCHASE_PRICE : '',
    retailMarkup: incMarkup ? prices.markupRetailPP : '0',
    retailSaleMarkupBase: incMarkup ? (prices.retailSelectPrice === 'WSP' ? WHOLESALE_PRICE : PURCHASE_PRICE) : '',
    wspAdjustment: incMarkup ? prices.roundOffValWSP : '0',
    rspAdjustment: incMarkup ? prices.roundOffValRsp : '0',
  };
};
