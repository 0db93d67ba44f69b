import { round, roundOff } from '@/utils/roundOff';
import { getRoundoffMultiplierValue } from '@/vouchers/model/calculation/roundOffMultiplier';
import type { Amount, RoundOffRange } from '../types';
import { PURCHASE_PRICE, priceOf, WHOLESALE_PRICE } from './itemForm';
import type { ItemPriceDetails } from './types';

export type RetailBase = 'WSP' | 'PP';

/** An item's prices while they are being edited, as typed or calculated. */
export interface ItemPrices {
  purchasePrice: Amount;
  wholeSalePrice: Amount;
  retailSalePrice: Amount;
  /** Whether the selling prices are calculated from the purchase price with markups in percent. */
  incMarkup: boolean;
  /** A string as typed, or an exact number if it was calculated from a price. */
  markupPP: Amount;
  markupRetailPP: Amount;
  /** The price to which the retail markup is added. */
  retailSelectPrice: RetailBase;
  /** Whether calculated prices are rounded by the round-off ranges of the item's group. */
  wspAuto: boolean;
  rspAuto: boolean;
  /** The amount that rounding takes off the price, or would take off if it were switched on. */
  roundOffValWSP: Amount;
  roundOffValRsp: Amount;
  /** Keeps the selling prices while the purchase price changes. */
  isSalePriceLocked: boolean;
  /** Set if the user has entered selling prices first. They do not change while the purchase price is being typed. */
  awaitsPurchasePrice: boolean;
}

type Ranges = readonly RoundOffRange[] | undefined;

/** A price that cannot be calculated becomes an empty field, which the form does not accept. */
const money = (amount: number): string => (Number.isFinite(amount) ? roundOff(amount).toFixed(2) : '');

/** An unfinished number such as "-" is NaN, an empty field is 0. */
const numberOf = (typed: Amount): number => Number(typed);

/** Whether the group rounds prices. A single range without an end means that it does not. */
export const canRoundPrice = (ranges: Ranges): boolean => {
  const [first] = ranges ?? [];
  return Boolean(first?.roundOffMethod) && typeof first?.endValue === 'number';
};

/**
 * In whole paise, as the form shows it: 50.004 must not be rounded up to 60. Rounding to eight decimals first removes
 * floating-point errors.
 */
const withMarkup = (base: Amount, markup: Amount): number =>
  roundOff(round(numberOf(base) * (1 + numberOf(markup) / 100), 8));

/** Rounds the price by the rule of its range. A price outside all ranges stays as it is. */
const roundByRange = (price: number, ranges: Ranges): number =>
  (ranges && canRoundPrice(ranges) && getRoundoffMultiplierValue(price, [...ranges])) || price;

const rounded = (price: number, ranges: Ranges, isRounded: boolean) => {
  const fitting = roundByRange(price, ranges);
  return { price: money(isRounded ? fitting : price), adjustment: money(price - fitting) };
};

const retailBaseOf = ({ retailSelectPrice, wholeSalePrice, purchasePrice }: ItemPrices): Amount =>
  retailSelectPrice === 'WSP' ? wholeSalePrice : purchasePrice;

/** Calculates the retail price from its markup. */
export const deriveRetail = (prices: ItemPrices, ranges: Ranges): ItemPrices => {
  const derived = withMarkup(retailBaseOf(prices), prices.markupRetailPP);
  const { price, adjustment } = rounded(derived, ranges, prices.rspAuto);
  return { ...prices, retailSalePrice: price, roundOffValRsp: adjustment };
};

/** Calculates the retail price again if it is based on the wholesale price. */
const followWholesale = (prices: ItemPrices, ranges: Ranges): ItemPrices =>
  prices.retailSelectPrice === 'WSP' && !prices.awaitsPurchasePrice ? deriveRetail(prices, ranges) : prices;

/** Calculates both selling prices from their markups. */
export const deriveSelling = (prices: ItemPrices, ranges: Ranges): ItemPrices => {
  const { price, adjustment } = rounded(withMarkup(prices.purchasePrice, prices.markupPP), ranges, prices.wspAuto);
  const derived = { ...prices, wholeSalePrice: price, roundOffValWSP: adjustment, awaitsPurchasePrice: false };
  return deriveRetail(derived, ranges);
};

/** The markup in percent between two prices. It is 0 if either has not been entered yet. */
const calculateMarkup = (price: Amount, base: Amount): number => {
  if (numberOf(price) === 0) return 0;
  const markup = (100 * (numberOf(price) - numberOf(base))) / numberOf(base);
  return Number.isFinite(markup) ? round(markup, 8) : 0;
};

/** The price as it was before rounding. */
const unrounded = (price: Amount, adjustment: Amount, isRounded: boolean): number =>
  round(numberOf(price) + (isRounded ? numberOf(adjustment) : 0), 2);

const wholesaleMarkupOf = ({ wholeSalePrice, roundOffValWSP, wspAuto, purchasePrice }: ItemPrices): number =>
  calculateMarkup(unrounded(wholeSalePrice, roundOffValWSP, wspAuto), purchasePrice);

const retailMarkupOf = (prices: ItemPrices): number =>
  calculateMarkup(unrounded(prices.retailSalePrice, prices.roundOffValRsp, prices.rspAuto), retailBaseOf(prices));

export const changePurchasePrice = (prices: ItemPrices, purchasePrice: string, ranges: Ranges): ItemPrices => {
  const changed = { ...prices, purchasePrice };
  if (!prices.incMarkup) return changed;
  if (!prices.isSalePriceLocked && !prices.awaitsPurchasePrice) return deriveSelling(changed, ranges);
  const isRetailOnIt = prices.retailSelectPrice === 'PP' || prices.awaitsPurchasePrice;
  return {
    ...changed,
    markupPP: wholesaleMarkupOf(changed),
    markupRetailPP: isRetailOnIt ? retailMarkupOf(changed) : prices.markupRetailPP,
  };
};

/** Called when the purchase price has been entered. From now on the selling prices follow it. */
export const endPurchasePrice = (prices: ItemPrices): ItemPrices => ({
  ...prices,
  awaitsPurchasePrice: prices.awaitsPurchasePrice && numberOf(prices.purchasePrice) === 0,
});

/** A typed price is not rounded, even if calculated prices are. */
export const changeWholesalePrice = (prices: ItemPrices, wholeSalePrice: string, ranges: Ranges): ItemPrices => {
  const changed = { ...prices, wholeSalePrice, roundOffValWSP: '0.00' };
  if (!prices.incMarkup) return changed;
  return followWholesale({ ...changed, markupPP: wholesaleMarkupOf(changed) }, ranges);
};

export const changeRetailPrice = (prices: ItemPrices, retailSalePrice: string): ItemPrices => {
  const changed = { ...prices, retailSalePrice, roundOffValRsp: '0.00' };
  return prices.incMarkup ? { ...changed, markupRetailPP: retailMarkupOf(changed) } : changed;
};

/**
 * Changes the price to which the retail markup is added. If the retail price has to stay, the markup is adjusted
 * instead.
 */
export const changeRetailBase = (prices: ItemPrices, retailSelectPrice: RetailBase, ranges: Ranges): ItemPrices => {
  if (retailSelectPrice === prices.retailSelectPrice) return prices;
  const changed = { ...prices, retailSelectPrice };
  return prices.isSalePriceLocked || prices.awaitsPurchasePrice
    ? { ...changed, markupRetailPP: retailMarkupOf(changed) }
    : deriveRetail(changed, ranges);
};

type PriceTrio = Pick<ItemPrices, 'purchasePrice' | 'wholeSalePrice' | 'retailSalePrice'>;

const areSellingPricesFirst = ({ purchasePrice, wholeSalePrice, retailSalePrice }: PriceTrio): boolean =>
  numberOf(purchasePrice) === 0 && [wholeSalePrice, retailSalePrice].some((price) => numberOf(price) !== 0);

/** A selling price that has not been entered yet starts without a markup, at the price that it is based on. */
const orBase = (price: Amount, base: Amount): Amount => (numberOf(price) === 0 ? money(numberOf(base)) : price);

/** Switches markups on or off without changing existing prices: the markups are calculated from them. */
export const toggleMarkup = (prices: ItemPrices): ItemPrices => {
  if (prices.incMarkup) return { ...prices, incMarkup: false };
  const { purchasePrice, wholeSalePrice, retailSalePrice } = prices;
  const marked = {
    ...prices,
    incMarkup: true,
    wholeSalePrice: orBase(wholeSalePrice, purchasePrice),
    roundOffValWSP: '0.00',
    roundOffValRsp: '0.00',
  };
  const complete = { ...marked, retailSalePrice: orBase(retailSalePrice, retailBaseOf(marked)) };
  const hasBase = numberOf(purchasePrice) !== 0;
  return {
    ...complete,
    awaitsPurchasePrice: areSellingPricesFirst(prices),
    markupPP: hasBase ? wholesaleMarkupOf(complete) : '0',
    markupRetailPP: hasBase ? retailMarkupOf(complete) : '0',
  };
};

/** Rounds the current price, or restores what it was before it was rounded. */
const toggleRounding = (price: Amount, adjustment: Amount, isRounded: boolean, ranges: Ranges) =>
  // A price that could not be calculated stays an empty field.
  price === '' ? { price, adjustment } : rounded(unrounded(price, adjustment, isRounded), ranges, !isRounded);

export const toggleWholesaleRounding = (prices: ItemPrices, ranges: Ranges): ItemPrices => {
  const { wholeSalePrice, roundOffValWSP, wspAuto } = prices;
  const { price, adjustment } = toggleRounding(wholeSalePrice, roundOffValWSP, wspAuto, ranges);
  const changed = { ...prices, wspAuto: !wspAuto, wholeSalePrice: price, roundOffValWSP: adjustment };
  return Number(price) === Number(wholeSalePrice) ? changed : followWholesale(changed, ranges);
};

export const toggleRetailRounding = (prices: ItemPrices, ranges: Ranges): ItemPrices => {
  const { retailSalePrice, roundOffValRsp, rspAuto } = prices;
  const { price, adjustment } = toggleRounding(retailSalePrice, roundOffValRsp, rspAuto, ranges);
  return { ...prices, rspAuto: !rspAuto, retailSalePrice: price, roundOffValRsp: adjustment };
};

/** The markup as the form shows it. Calculated markups are rounded to two decimals. */
export const markupText = (markup: Amount): string => (typeof markup === 'number' ? money(markup) : markup);

const isMarkup = (markup: Amount): boolean => Boolean(Number(markup));

/** Older items have no `wspAuto` and `rspAuto`, and may have an adjustment although their price was not rounded. */
const wasRounded = (price: Amount, adjustment: Amount, base: Amount, markup: Amount): boolean =>
  Number(adjustment) !== 0 && money(withMarkup(base, markup) - Number(adjustment)) === money(Number(price));

export const pricesOf = (details: ItemPriceDetails, isEditMode: boolean): ItemPrices => {
  const { purchasePrice, wholeSalePrice, wholesaleMarkup, retailMarkup, wspAdjustment, rspAdjustment } = details;
  const retailSalePrice = details.retailSalePrice || '0';
  const retailSelectPrice = details.retailSaleMarkupBase === WHOLESALE_PRICE ? 'WSP' : 'PP';
  const retailBase = retailSelectPrice === 'WSP' ? wholeSalePrice : purchasePrice;
  return {
    purchasePrice,
    wholeSalePrice,
    retailSalePrice,
    // Items with a vendor always have `isMarkupInclude` set. If they use no markups, their rate code is empty.
    incMarkup:
      details.isMarkupInclude && (isMarkup(wholesaleMarkup) || isMarkup(retailMarkup) || details.rateCode !== ''),
    markupPP: wholesaleMarkup,
    markupRetailPP: retailMarkup,
    retailSelectPrice,
    wspAuto: details.wspAuto ?? wasRounded(wholeSalePrice, wspAdjustment, purchasePrice, wholesaleMarkup),
    rspAuto: details.rspAuto ?? wasRounded(retailSalePrice, rspAdjustment, retailBase, retailMarkup),
    roundOffValWSP: wspAdjustment,
    roundOffValRsp: rspAdjustment,
    isSalePriceLocked: isEditMode,
    awaitsPurchasePrice: areSellingPricesFirst({ purchasePrice, wholeSalePrice, retailSalePrice }),
  };
};

/** The pricing screen requires a number in every price field, even if it is 0. */
export const arePricesValid = ({ purchasePrice, wholeSalePrice, retailSalePrice }: ItemPrices): boolean =>
  [purchasePrice, wholeSalePrice, retailSalePrice].every((price) => price !== '' && priceOf(price) !== undefined);

/** Converts the prices for the item form. If markups are switched off, their fields are reset. */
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
    wspAuto: incMarkup && prices.wspAuto,
    rspAuto: incMarkup && prices.rspAuto,
  };
};
