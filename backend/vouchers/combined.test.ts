import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { ActionTypes } from '@/services/ActionTypes';
import { addPurchaseSalesVoucherActions as bills } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import type { PurchaseSalesVoucherKey } from '@/vouchers/model/voucherConfigurator';

import { type Reply, startBackend } from '../testing';
import { openApp } from './openApp';

type App = Awaited<ReturnType<typeof openApp>>;

const backend = startBackend();
let app: App;
let estimations: Record<keyof typeof recipes, Reply['body']>;

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  await backend.server.listen({ port: 0, host: '127.0.0.1' });
  app = await openApp(backend);
  const path = `~/businesses/${app.parties[0].id}/sales-discount`;
  expect((await app.company('POST', path, [terms(20)])).status).toBe(200);
  const made = [];
  for (const [name, recipe] of Object.entries(recipes)) made.push([name, await estimate(recipe)]);
  estimations = Object.fromEntries(made);
});
afterAll(backend.stop);

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;

const terms = (discountValue: number, useWholesalePrice = false) => ({
  itemgroupId: app.group.id,
  discountUnit: '%',
  discountValue,
  useWholesalePrice,
});
const agree = (...agreed: Parameters<typeof terms>) => {
  app.dispatch(bills.updateSalesDiscounts({ salesDiscounts: [terms(...agreed)] }));
};
const grant = (isOn = true) => app.dispatch(bills.applyExclusiveDiscount(isOn));
const grantOf = (value: number) => {
  agree(value);
  grant();
};
const discount = (value: number, voucherType: PurchaseSalesVoucherKey = 'SALES') =>
  app.dispatch(bills.addAdditionalDiscount({ discountDetails: { unit: '%', value }, voucherType }));
const charge = (name: string, amount: number, isAfterTax = false, voucherType: PurchaseSalesVoucherKey = 'SALES') => {
  const otherCharges = { name, refAccountId: app.accounts.freight.id, amount };
  app.dispatch(bills.addOtherCharges({ otherCharges, isAfterTax, voucherType }));
};
const uncharge = (chargeToRemove: string) =>
  app.dispatch(bills.clearOtherCharges({ chargeToRemove, afterTax: false, voucherType: 'SALES' }));

/** Each estimation is for one shirt at 1000 (wholesale price 800). The recipes add discounts and charges. */
const recipes = {
  plain: () => {},
  alsoPlain: () => {},
  reduced: () => discount(10, 'SESTIMATION'),
  alsoReduced: () => discount(10, 'SESTIMATION'),
  couponed: () => {
    const voucherData = { couponDiscount: { unit: '%', value: 10 } };
    app.edit('SESTIMATION', ActionTypes.voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData });
  },
  loyal: () => grantOf(10),
  alsoLoyal: () => grantOf(10),
  /** Rounded on its own, this line would have two paise more tax. */
  odd: () => {
    const [line] = draft().items;
    app.dispatch(bills.addItemToSelectedList({ item: { ...line, unitPrice: 1000.22 }, voucherType: 'SESTIMATION' }));
    grantOf(10);
  },
  trader: () => agree(0, true),
  sent: () => charge('Freight', 100, false, 'SESTIMATION'),
  alsoSent: () => charge('Freight', 40, false, 'SESTIMATION'),
  rounded: () => {
    charge('Freight', 0.4, false, 'SESTIMATION');
    app.dispatch(bills.addRoundingoff({ roundoffValue: -0.42, voucherType: 'SESTIMATION' }));
  },
};

const estimate = async (addTo: () => void) => {
  await app.begin('SESTIMATION');
  app.edit('SESTIMATION', types.ADD_PARTY_DETAILS, { partyDetails: app.parties[0] });
  const prices = { unitPrice: 1000, unitSellRetailPrice: 1000, unitSellWholeSalePrice: 800 };
  const item = { ...app.item, ...prices, hsn: '6205', taxPercentage: 5, qty: 1, serialNo: 1 };
  app.dispatch(bills.addItemToSelectedList({ item, voucherType: 'SESTIMATION' }));
  addTo();
  return app.save('SESTIMATION');
};

const merge = (vouchersToCombine: Reply['body'][]) =>
  app.done((onSuccess, onFailure) => {
    const branches = { voucherBranch: app.branch.id, companyBranches: [app.branch] };
    return bills.mergeEstimation({ vouchersToCombine, ...branches, onSuccess, onFailure });
  });

const draft = () => app.getState().purchaseVoucherSummary;

type Name = keyof typeof recipes;

const moveToComposite = () => {
  const branch = { ...app.branch, id: 'b2', gstBusinessType: 'composite' };
  app.dispatch(bills.addVoucherDetails({ voucherDetails: { branch }, voucherType: 'SALES' }));
};

/**
 * The user combines the estimations `of` into an invoice, edits it with `enter`, and then removes the estimations
 * `takenOff`. GST is 5 %, but tips are not taxed.
 */
test.each<[kept: string, enter: () => void, of: Name[], takenOff: Name[], total: number]>([
  ['the discount of an estimation', () => {}, ['plain', 'reduced'], ['plain'], 900 * 1.05],
  ['10 % on top of 10 %', () => discount(10), ['plain', 'reduced', 'alsoReduced'], ['plain', 'reduced'], 810 * 1.05],
  ['10 % on top of terms', () => discount(10), ['plain', 'loyal'], ['plain'], 810 * 1.05],
  ['10 % on top of a coupon', () => discount(10), ['plain', 'couponed'], ['plain'], 810 * 1.05],
  ['terms that give fractions of a paisa', () => {}, ['plain', 'odd'], ['plain'], 945.2],
  ['20 % in place of 10', () => discount(20), ['reduced', 'alsoReduced'], ['reduced'], 800 * 1.05],
  ['no discount in place of 10 %', () => discount(0), ['reduced', 'alsoReduced'], ['reduced'], 1000 * 1.05],

  ["the party's discount on top of that of an estimation", grant, ['plain', 'loyal'], ['plain'], 720 * 1.05],
  ["the party's discount taken back", () => [grant(), grant(false)], ['plain', 'loyal'], ['plain'], 900 * 1.05],
  ["the party's discount on the wholesale price", grant, ['plain', 'trader'], ['plain'], 640 * 1.05],
  ['changed terms', () => [grant(), agree(50)], ['plain', 'alsoPlain'], ['plain'], 500 * 1.05],
  ['changed terms and 10 % on top', () => [agree(50), discount(10)], ['loyal', 'alsoLoyal'], ['loyal'], 450 * 1.05],
  ['wholesale prices', () => [grant(), agree(0, true)], ['plain', 'alsoPlain'], ['plain'], 800 * 1.05],

  ['the charge of an estimation', () => {}, ['sent', 'alsoSent'], ['sent'], 1040 * 1.05],
  ['an added charge', () => charge('Packing', 20), ['sent', 'alsoSent'], ['sent'], 1060 * 1.05],
  ['a changed charge', () => charge('Freight', 60), ['sent', 'alsoSent'], ['sent'], 1060 * 1.05],
  ['the removal of a charge', () => uncharge('Freight'), ['sent', 'alsoSent'], ['sent'], 1000 * 1.05],
  ['a tip', () => charge('Tip', 30, true), ['plain', 'alsoPlain'], ['plain'], 1000 * 1.05 + 30],

  ['the round-off of an estimation', () => {}, ['plain', 'rounded'], ['plain'], 1050],
  ['10 % off in place of a round-off', () => discount(10), ['plain', 'rounded'], ['plain'], 900.4 * 1.05],
  ['a branch without GST', moveToComposite, ['plain', 'alsoPlain'], ['plain'], 1000],
])(
  'removing estimations from a combined invoice keeps everything else: %s',
  async (_kept, enter, of, takenOff, total) => {
    app.dispatch(bills.resetVoucherDetails());
    await merge(of.map((name) => estimations[name]));
    enter();
    for (const name of takenOff) {
      app.dispatch(bills.removeLinkedVoucher({ id: estimations[name].id, voucherType: 'SALES' }));
      await merge(draft().vouchersToCombine);
    }
    expect(draft().billFinalAmount).toBeCloseTo(total, 2);
  },
);

const compose = async (estimation: Reply['body']) => {
  app.dispatch(bills.resetVoucherDetails());
  await merge([estimation]);
  return draft();
};
const convert = (voucherData: ReturnType<typeof draft>) =>
  app.done((onSuccess, onFailure) =>
    bills.convertEstimateNChallanVoucher({ voucherData, form: {}, onSuccess, onFailure }),
  );
const setQuantity = (newQty: string) =>
  app.dispatch(bills.updateQuantityForSelectedItem({ serialNo: 1, newQty, voucherType: 'SESTIMATION' }));

test('an estimation that has changed while it was being invoiced has to be combined again', async () => {
  const estimation = await estimate(recipes.plain);
  const invoice = await compose(estimation);
  await app.open('SESTIMATION', estimation);
  setQuantity('5');
  await app.save('SESTIMATION', estimation.id);

  await expect(convert(invoice)).rejects.toThrow('has been changed meanwhile and comes to Rs. 5,250.00 now');
  await convert(await compose(estimation));
  expect(await app.newest('SALES')).toMatchObject({ billFinalAmount: 5250 });
});

test('the narration of a converted estimation can still be changed', async () => {
  const estimation = await estimate(() => setQuantity('7'));
  await convert(await compose(estimation));
  // Converting 7 pieces to dozens and back gives 6.999999999999999.
  for (const unit of ['doz', 'pcs']) await app.company('PUT', `~/items/${app.item.id}`, { unit });

  await app.open('SESTIMATION', estimation);
  app.dispatch(bills.addNarration({ narration: 'Delivered', voucherType: 'SESTIMATION' }));
  expect(await app.save('SESTIMATION', estimation.id)).toMatchObject({ narration: 'Delivered', status: 'converted' });
});
