import { beforeEach, expect, it, vi } from 'vitest';
import type { CompanyAccount } from '@/company/types';
import { getNPMOtherValueUpdatePayload } from './getNPMOtherValueUpdatePayload';
import type { PurchaseSalesVoucherDraft } from '../types';
import { voucherCalculation } from '../calculation/voucherCalculation';
import { getAccountId, getAccounts } from './voucherFormHelpers';
import { getLineItemUnitPrice, hasSubType, VoucherSubType } from './voucherHelpers';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

const lines = [100, 300].map((price, index) => ({
  id: index + 1,
  itemId: index + 1,
  qty: 1,
  unitPrice: price,
  qtySellPrice: price,
  lineAmount: price,
  discountAmount: 0,
  taxPercentage: 18,
  hsn: '6205',
}));
const draft = { items: lines, gstBusinessType: 'regular', voucherDetails: {} } as unknown as PurchaseSalesVoucherDraft;

it('spreads a new charge or discount over the lines of the calculation', () => {
  voucherCalculation.initVoucherCalculation('NEW', lines, null, false, [], null, [], '', 'regular');
  const change = (update: ReturnType<typeof getNPMOtherValueUpdatePayload>) => {
    if (update) voucherCalculation.updateNPMWithOtherValueChange('NEW', update.npmItem, update.npmPayload);
    return voucherCalculation.getBillFinalAmount('NEW');
  };
  const freight = [{ name: 'Freight', amount: '50' }];
  expect(change(getNPMOtherValueUpdatePayload('otherCharges', draft, freight, 'NEW'))).toBe(531);
  expect(change(getNPMOtherValueUpdatePayload('otherChargesAfterTax', draft, freight, 'NEW'))).toBe(581);
  const discount = { unit: 'Rs', value: 100 };
  expect(change(getNPMOtherValueUpdatePayload('additionalDiscount', draft, discount, 'NEW'))).toBe(463);
});

it('returns undefined for a voucher without lines', () => {
  const empty = { ...draft, items: [] };
  expect(getNPMOtherValueUpdatePayload('hasExclusiveDiscount', empty, true, 'NEW')).toBeUndefined();
});

it.each([
  ['SALES', true, 80],
  ['sestimation', false, 100],
  ['PURCHASE', true, 60],
  ['DEBIT_NOTE', true, 60],
])('prices an item of a %s voucher (wholesale: %s) at %d', (type, useWholesalePrice, price) => {
  const item = { itemGroupId: 'g1', unitPurchasePrice: 60, unitSellWholeSalePrice: 80, unitSellRetailPrice: 100 };
  const terms = [{ itemgroupId: 'g1', discountValue: 0, discountUnit: '%', useWholesalePrice }];
  expect(getLineItemUnitPrice(type, item, terms)).toBe(price);
});

it('has a label only for the sub type of sales made from estimations', () => {
  expect(VoucherSubType('linked_sestimation')).toBe('Sestimation');
  expect(VoucherSubType('linked_schallan')).toBeUndefined();
  expect(hasSubType({ subType: '' })).toBe(false);
});

it('ends the list of accounts with a row that adds a new one', () => {
  const accounts = [{ id: 'a1', name: 'Freight' }] as CompanyAccount[];
  expect(getAccounts(accounts, true).map(({ value }) => value)).toEqual(['Freight', '+ add Account']);
  expect(getAccounts(undefined, true)).toEqual([{ value: '+ add Account' }]);
  expect([getAccountId(0, accounts), getAccountId(1, accounts)]).toEqual(['a1', '']);
});
