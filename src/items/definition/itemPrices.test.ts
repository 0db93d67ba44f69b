import { describe, expect, it } from 'vitest';
import type { RoundOffRange } from '../types';
import { newItem } from './itemForm';
import {
  arePricesValid,
  canRoundPrice,
  changePurchasePrice,
  changeRetailBase,
  changeRetailPrice,
  changeWholesalePrice,
  deriveSelling,
  detailsOf,
  type ItemPrices,
  endPurchasePrice,
  markupText,
  pricesOf,
  toggleMarkup,
  toggleRetailRounding,
  toggleWholesaleRounding,
} from './itemPrices';

/** Prices up to 999 are rounded up to the next ten, higher ones to the nearest fifty. */
const ranges: RoundOffRange[] = [
  { startValue: 0, endValue: 999, precisionMultiplier: 10, roundOffMethod: 'round-ceil' },
  { startValue: 1000, endValue: '∞', precisionMultiplier: '50', roundOffMethod: 'round-round' },
];

const prices = (changed: Partial<ItemPrices>): ItemPrices => ({
  ...pricesOf(newItem.itemPriceDetails, false),
  incMarkup: true,
  wspAuto: true,
  rspAuto: true,
  ...changed,
});

describe('selling prices by markup', () => {
  it.each([
    // 420 + 15 % = 483 -> 490; 490 + 100 % = 980
    [
      'each price by its range',
      { purchasePrice: '420', markupPP: '15', markupRetailPP: '100' },
      '490.00',
      '980.00',
      '-7.00',
      '0.00',
    ],
    // 420 + 15 % = 483 -> 490; 490 + 150 % = 1225, halfway between 1200 and 1250 -> 1250
    [
      'over the limit of a range',
      { purchasePrice: '420', markupPP: '15', markupRetailPP: '150' },
      '490.00',
      '1250.00',
      '-7.00',
      '-25.00',
    ],
    // 420 + 40 % = 588 -> 590, as the markup is not put on the wholesale price
    [
      'the retail price on the purchase price',
      { purchasePrice: '420', markupPP: '15', markupRetailPP: '40', retailSelectPrice: 'PP' },
      '490.00',
      '590.00',
      '-7.00',
      '-2.00',
    ],
    [
      'only the retail price rounded',
      { purchasePrice: '420', markupPP: '15', markupRetailPP: '10', wspAuto: false },
      '483.00',
      '540.00',
      '-7.00',
      '-8.70',
    ],
    // 41.67 + 20 % = 50.004, which is 50.00 in whole paise, so nothing is left to round up
    ['a fraction of a paisa', { purchasePrice: '41.67', markupPP: '20' }, '50.00', '50.00', '0.00', '0.00'],
    ['a markdown', { purchasePrice: 500, markupPP: '-10', markupRetailPP: 0 }, '450.00', '450.00', '0.00', '0.00'],
    ['no purchase price', { purchasePrice: '0', markupPP: '15' }, '0.00', '0.00', '0.00', '0.00'],
  ] satisfies [string, Partial<ItemPrices>, ...string[]][])(
    '%s',
    (_case, changed, wsp, rsp, wspAdjustment, rspAdjustment) => {
      const { wholeSalePrice, retailSalePrice, roundOffValWSP, roundOffValRsp } = deriveSelling(
        prices(changed),
        ranges,
      );
      expect([wholeSalePrice, retailSalePrice, roundOffValWSP, roundOffValRsp]).toEqual([
        wsp,
        rsp,
        wspAdjustment,
        rspAdjustment,
      ]);
    },
  );

  it('are not rounded if the group has no ranges for it', () => {
    const [, open] = ranges;
    expect([canRoundPrice([open]), canRoundPrice(undefined), canRoundPrice(ranges)]).toEqual([false, false, true]);
    const derived = deriveSelling(prices({ purchasePrice: '99.99', markupPP: '12.5' }), [open]);
    expect([derived.wholeSalePrice, derived.roundOffValWSP]).toEqual(['112.49', '0.00']);
    const closed = [ranges[0], { ...open, endValue: 2000 }];
    expect(deriveSelling(prices({ purchasePrice: '2500' }), closed).wholeSalePrice).toBe('2500.00');
  });

  it('stay empty while the markup is still being typed', () => {
    const derived = deriveSelling(prices({ purchasePrice: '100', markupPP: '-' }), ranges);
    expect(derived.wholeSalePrice).toBe('');
    expect(arePricesValid(derived)).toBe(false);
  });
});

describe('a typed price', () => {
  const typed = prices({ purchasePrice: '100', wholeSalePrice: '150.00', markupPP: '50', markupRetailPP: '20' });

  it('determines the markup', () => {
    expect(changeWholesalePrice(typed, '130', ranges)).toMatchObject({ markupPP: 30, retailSalePrice: '160.00' });
    expect(changeRetailPrice(typed, '187.50')).toMatchObject({ markupRetailPP: 25 });
    expect(changeWholesalePrice(prices({ purchasePrice: '0' }), '10', ranges).markupPP).toBe(0);
  });

  it('does not change locked selling prices', () => {
    const locked = changePurchasePrice({ ...typed, isSalePriceLocked: true }, '120', ranges);
    expect(locked).toMatchObject({
      purchasePrice: '120',
      wholeSalePrice: '150.00',
      markupPP: 25,
      markupRetailPP: '20',
    });
    expect(changePurchasePrice(typed, '120', ranges).wholeSalePrice).toBe('180.00');
    expect(changePurchasePrice({ ...typed, incMarkup: false }, '120', ranges).wholeSalePrice).toBe('150.00');
  });
});

describe('selling prices after markups are switched on', () => {
  const typed = { incMarkup: false, wholeSalePrice: '260', retailSalePrice: '320', wspAuto: false, rspAuto: false };

  it('get the markups that match them, and do not change', () => {
    const marked = toggleMarkup(prices({ ...typed, purchasePrice: '200' }));
    expect(marked).toMatchObject({ incMarkup: true, wholeSalePrice: '260', retailSalePrice: '320', markupPP: 30 });
    expect(markupText(marked.markupRetailPP)).toBe('23.08');
    // The exact markup leads back to the same price. The rounded one on screen would not.
    const there = changePurchasePrice(marked, '2000', ranges);
    expect(changePurchasePrice(there, '200', ranges)).toMatchObject({
      wholeSalePrice: '260.00',
      retailSalePrice: '320.00',
    });
  });

  it('start at the purchase price if they have not been entered yet', () => {
    const none = toggleMarkup(prices({ ...typed, purchasePrice: '200', wholeSalePrice: '0', retailSalePrice: '' }));
    const atCost = { wholeSalePrice: '200.00', retailSalePrice: '200.00', markupPP: 0, markupRetailPP: 0 };
    expect(none).toMatchObject(atCost);
    const retailOnly = toggleMarkup(prices({ ...typed, purchasePrice: '200', wholeSalePrice: '0' }));
    expect(retailOnly).toMatchObject({ wholeSalePrice: '200.00', retailSalePrice: '320', markupRetailPP: 60 });
  });

  it('stay as they are while the purchase price is entered after them', () => {
    const before = toggleMarkup(prices({ ...typed, purchasePrice: '0' }));
    expect(before).toMatchObject({ wholeSalePrice: '260', retailSalePrice: '320', markupPP: '0', markupRetailPP: '0' });
    const entered = ['2', '20', '200'].reduce((now, text) => changePurchasePrice(now, text, ranges), before);
    expect(entered).toMatchObject({ wholeSalePrice: '260', retailSalePrice: '320', markupPP: 30 });
    expect(changePurchasePrice(endPurchasePrice(entered), '100', ranges).wholeSalePrice).toBe('130.00');

    const { openingStock, exclusiveTax } = newItem.itemPriceDetails;
    const reopened = pricesOf({ ...detailsOf(before, ' 260+320'), openingStock, exclusiveTax }, false);
    expect(reopened.incMarkup).toBe(true);
    expect(changePurchasePrice(reopened, '200', ranges)).toMatchObject({ wholeSalePrice: '260', markupPP: 30 });
    // Selling prices that have not been entered yet are calculated from the purchase price.
    const none = toggleMarkup(prices({ incMarkup: false, wspAuto: false }));
    expect(changePurchasePrice(none, '200', ranges).wholeSalePrice).toBe('200.00');
  });

  it('stay as they are while locked, even if the retail markup is put on another price', () => {
    const marked = toggleMarkup(prices({ ...typed, purchasePrice: '200' }));
    const locked = changeRetailBase({ ...marked, isSalePriceLocked: true }, 'PP', ranges);
    expect(locked).toMatchObject({ retailSalePrice: '320', markupRetailPP: 60 });
    expect(changeRetailBase(marked, 'PP', ranges).retailSalePrice).toBe('246.15');
  });

  it('are rounded separately, and return to the typed price when rounding is switched off', () => {
    const start = toggleMarkup(
      prices({ ...typed, purchasePrice: '299', wholeSalePrice: '399', retailSalePrice: '498.50' }),
    );
    const retail = toggleRetailRounding(start, ranges);
    expect(retail).toMatchObject({ wholeSalePrice: '399', retailSalePrice: '500.00', roundOffValRsp: '-1.50' });
    expect(toggleRetailRounding(retail, ranges).retailSalePrice).toBe('498.50');

    const wholesale = toggleWholesaleRounding(start, ranges);
    expect(wholesale).toMatchObject({ wholeSalePrice: '400.00', retailSalePrice: '499.75' });
    expect(toggleWholesaleRounding(wholesale, ranges)).toMatchObject({
      wholeSalePrice: '399.00',
      retailSalePrice: '498.50',
    });
    const onPurchase = toggleWholesaleRounding({ ...start, retailSelectPrice: 'PP' }, ranges);
    expect(onPurchase).toMatchObject({ wholeSalePrice: '400.00', retailSalePrice: '498.50' });
  });

  it('are still rounded after the purchase price has changed while they were locked', () => {
    const derived = deriveSelling(prices({ purchasePrice: '420', markupPP: '15', isSalePriceLocked: true }), ranges);
    const changed = changePurchasePrice(derived, '440', ranges);
    const { openingStock, exclusiveTax } = newItem.itemPriceDetails;
    const reopened = pricesOf({ ...detailsOf(changed, ''), openingStock, exclusiveTax }, true);
    expect(reopened).toMatchObject({ wholeSalePrice: '490.00', wspAuto: true, rspAuto: true });
    expect(toggleWholesaleRounding(reopened, ranges).wholeSalePrice).toBe('483.00');
  });
});

it.each([
  ['down', '15', true],
  ['up', '18.5', true],
  // The price is exactly 420 + 15 %, so it was not rounded, although an adjustment is stored.
  ['not at all', '15', false],
])('finds out whether the price of an older item was rounded: %s', (_case, markupPP, wspAuto) => {
  const nearest = ranges.map((range) => ({ ...range, roundOffMethod: 'round-round' }));
  const { openingStock, exclusiveTax } = newItem.itemPriceDetails;
  const derived = deriveSelling(prices({ purchasePrice: '420', markupPP, wspAuto, rspAuto: false }), nearest);
  const stored = { ...detailsOf(derived, ''), openingStock, exclusiveTax, wspAuto: undefined, rspAuto: undefined };
  expect(pricesOf(stored, true)).toMatchObject({ wspAuto, rspAuto: false });
});

it('resets the markups when they are switched off', () => {
  const derived = deriveSelling(prices({ purchasePrice: '420', markupPP: '15' }), ranges);
  const { openingStock, exclusiveTax } = newItem.itemPriceDetails;
  const kept = { ...detailsOf(derived, ' 490+490'), openingStock, exclusiveTax };
  expect(kept).toMatchObject({
    rateCode: ' 490+490',
    wholesaleMarkup: '15',
    retailSaleMarkupBase: 'unitSellWholeSalePrice',
  });
  expect(pricesOf(kept, true)).toMatchObject({ incMarkup: true, isSalePriceLocked: true, retailSelectPrice: 'WSP' });
  expect(detailsOf({ ...derived, incMarkup: false }, ' 490+490')).toMatchObject({
    wholeSalePrice: '490.00',
    rateCode: '',
    wholesaleMarkup: '0',
    wholesaleMarkupBase: '',
    wspAdjustment: '0',
  });
});
