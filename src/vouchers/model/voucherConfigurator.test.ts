import { expect, test } from 'vitest';
import * as table from './voucherConfigurator';

const { VOUCHERS, voucherConfigurator } = table;

test('a type is found by its backend name, which is its key in lower case, and by its search name', () => {
  for (const [key, config] of Object.entries(voucherConfigurator)) {
    expect(config.value.toUpperCase()).toBe(key);
    expect(table.getVoucherTypeKeyFromValue(config.value)).toBe(key);
    expect(table.getVoucherTypeFromValue(config.searchType)).toBe(key);
  }
});

test.each([
  [table.getVoucherTypeFromValue, 'linked_pestimation', VOUCHERS.SCHALLAN],
  [table.getVoucherTypeFromValue, 'schallan', undefined],
  [table.getVoucherTypeKeyFromValue, 'CREDIT_NOTE', undefined],
  [table.nameOfVoucherType, 'sestimation', 'Sales Estimation'],
  [table.nameOfVoucherType, 'receipt', 'Receipt'],
  [table.nameOfVoucherType, 'payment', 'Payment'],
  [table.isCreditNoteVoucher, 'CREDIT_NOTE', true],
  [table.isCreditNoteVoucher, 'credit_note', true],
  [table.isCreditDebitVoucher, 'debit_note', true],
  [table.isCreditDebitVoucher, undefined, false],
  [table.isTypeOfPurchaseOrSale, 'sales', false],
  [table.isTypeOfPurchaseOrSale, 'SALES', true],
  [table.isSalesRelatedVoucher, 'schallan', true],
  [table.isSalesRelatedVoucher, '', false],
  [table.isPurchaseRelatedVoucher, 'pestimation', true],
  [table.getCombinedVoucherParentType, 'pchallan', 'purchase'],
  [table.getCombinedVoucherParentType, 'RECEIPT', undefined],
  [table.getConvertedInType, 'SCHALLAN', 'Sales'],
  [table.getConvertedInType, 'schallan', ''],
  [table.getConvertedInType, 'SALES', ''],
  [table.getVoucherAccountOfType, 'receipt', ['bank-accounts', 'cash-in-hand']],
  [table.getVoucherAccountOfType, 'journal', undefined],
  [table.getVoucherAccountOfType, 'constructor', undefined],
  [table.isCombineFeatureAvailableForVoucherType, 'sestimation', true],
  [table.isCombineFeatureAvailableForVoucherType, 'SCHALLAN', false],
])('%o of %s gives %s', (operation, type, expected) => expect(operation(type)).toEqual(expected));

test('isPurchaseRelatedVoucher throws without a voucher type', () => {
  expect(() => table.isPurchaseRelatedVoucher('')).toThrow('No voucher type passed');
});
