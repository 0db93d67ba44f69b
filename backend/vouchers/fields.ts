import { lowerCase, upperFirst } from 'es-toolkit';
import { z } from 'zod';

import { stateNameOf } from '../../src/utils/states';
import { newId } from '../ids';
import { toRupees } from '../money';
import { asSent, date, flag, list, money, numberAsSent, requiredText, stateName, text } from '../validation';

/**
 * Fields that the backend returns exactly as the app sent them. Error messages call the field `unitPrice` "Unit price".
 */
const sent = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, asSent(upperFirst(lowerCase(name)))])) as Record<
    Name,
    ReturnType<typeof asSent>
  >;

/** The app may send amounts as strings. The backend returns them as numbers with two decimals. */
const amount = (label: string) => money(label).transform(toRupees);

const MOST_LINES = 2000;

/** Characters. The summaries of the discounts list every item group, so they can be long. */
const LONGEST_SUMMARY = 500_000;

const linesOf = <Line extends z.ZodType>(line: Line, what = 'lines') =>
  z.array(line).max(MOST_LINES, `A voucher can have at most ${MOST_LINES} ${what}. Please divide it into several`);

const party = z.object(
  {
    refId: requiredText('Party'),
    name: text('Party name'),
    ...sent('accountName', 'aliasName', 'address', 'city', 'pincode', 'gstin', 'gstPartyType'),
    state: stateName.optional(),
  },
  'Please choose a party',
);

const shippingAddress = asSent('Shipping address').transform((address) =>
  address instanceof Object && 'state' in address
    ? { ...address, state: stateNameOf(String(address.state ?? '')) }
    : address,
);

const line = z.object({
  itemId: z.coerce.number('Please choose the item again'),
  /** The number of the line on its bill. On a note, this is the number of the bill's line whose goods are returned. */
  indexNo: z.coerce
    .number('Please choose the item again')
    .nullish()
    .transform((given) => given || undefined),
  qty: numberAsSent('Quantity').refine((quantity) => Number(quantity ?? 0) >= 0, 'Quantity cannot be less than 0'),
  qtySellPrice: amount('Price').optional(),
  discountAmount: amount('Discount').optional(),
  taxAmount: amount('Tax').optional(),
  lineAmount: amount('Amount of the item').optional(),
  unit: text('Unit', 20).optional(),
  taxPercentage: numberAsSent('GST rate'),
  ...sent('itemName', 'itemGroupId', 'itemSkuBarCode', 'numericSkuBarcode', 'hsn', 'unitPrice', 'description'),
  ...sent('discountValue', 'discountUnit', 'index', 'lineDifference', 'srNoByGroup'),
  ...sent('partyDesignCode', 'rateCode', 'wholesaleMarkup', 'retailMarkup'),
  ...sent('unitPurchasePrice', 'unitSellWholeSalePrice', 'unitSellRetailPrice'),
});

const charge = z.object({
  name: text('Name of the charge'),
  amount: amount('Charge'),
  refAccountId: text('Account of the charge'),
  ...sent('description', 'accountGroupName', 'creditAmount', 'debitAmount'),
});

const taxRow = z.object({
  tax: amount('Tax'),
  igst: amount('IGST'),
  cgst: amount('CGST'),
  sgst: amount('SGST'),
  ...sent('hsn', 'taxPercentage'),
});

const discountUnit = text('Unit of the discount', 10).optional();

/** The discount on the whole voucher. */
const discount = z
  .object({ unit: discountUnit, value: numberAsSent('Discount') })
  .catchall(asSent('Discount'))
  .nullish()
  .transform((given) => given ?? undefined);

/** The party's agreed discount on an item group. */
const partyTerms = z
  .object({ itemgroupId: text('Item group'), discountUnit, discountValue: numberAsSent('Discount') })
  .catchall(asSent('Discount'));

/** A file attached to the voucher. New ones have no id until the voucher is saved. */
const document = z.object({
  id: text('Document').transform((id) => id || newId()),
  url: requiredText('Address of the document', 2000),
  ...sent('fileType', 'name'),
});

const ofEveryVoucher = {
  issueDate: date('Voucher date'),
  narration: text('Narration', 5000).optional(),
  notifyParty: flag,
  documents: list(document, 'documents').default([]),
  ...sent('verifiedBy', 'internalNotes', 'supplierInvoiceDate', 'supplierInvoiceNo'),
};

/** The body of sales, purchases, challans, estimations and notes. */
export const itemsVoucherFields = z.object({
  ...ofEveryVoucher,
  party,
  itemList: linesOf(line, 'items').min(1, 'Please add an item'),
  billFinalAmount: amount('Final amount').refine((total) => total >= 0, 'Final amount cannot be less than 0'),
  billItemsPrice: amount('Price of the items').optional(),
  billDiscountAmount: amount('Discount').optional(),
  billAmountBeforeTax: amount('Amount before tax').optional(),
  billTaxAmount: amount('Tax').optional(),
  lineAmountSum: amount('Amount of the items').optional(),
  otherChargesTotal: amount('Other charges').optional(),
  otherChargesAfterTaxTotal: amount('Other charges').optional(),
  otherCharges: list(charge, 'charges').optional(),
  otherChargesAfterTax: list(charge, 'charges').optional(),
  adjustments: numberAsSent('Round-off'),
  tax: linesOf(taxRow, 'rates of tax').optional(),
  refAccountId: text('Account'),
  refVoucherId: text('Invoice').optional(),
  ...sent('refPath', 'refAccountName', 'refAccountGroup', 'voucherRefNo', 'addedWith', 'transportation'),
  shippingAddress,
  ...sent('hasExclusiveDiscount', 'lineItemQtySum'),
  additionalDiscount: discount,
  couponDiscount: discount,
  exclusiveDiscountSummary: asSent('Summary of the discounts', LONGEST_SUMMARY),
  discountBreakup: asSent('Summary of the discounts', LONGEST_SUMMARY),
  salesDiscounts: linesOf(partyTerms, 'discounts')
    .nullish()
    .transform((given) => given ?? undefined),
});

const ledgerLine = {
  refAccountId: requiredText('Account'),
  amount: amount('Amount').optional(),
  creditAmount: amount('Credit').optional(),
  debitAmount: amount('Debit').optional(),
  ...sent('name', 'refPath', 'description'),
};

export const moneyVoucherFields = z.object({
  ...ofEveryVoucher,
  party: party.nullish().transform((given) => given ?? undefined),
  billFinalAmount: amount('Amount').refine((total) => total >= 0, 'Amount cannot be less than 0'),
  accountList: linesOf(
    z.object({ ...ledgerLine, adjustmentMethod: text('Kind of adjustment').optional(), ...sent('refAccountName') }),
  ).min(1, 'Please add the particulars'),
  onAccount: linesOf(
    z.object({ amountPaid: amount('Amount paid'), ...sent('paymentMethod', 'account', 'description') }),
  ).default([]),
  voucherList: linesOf(
    z.object({
      refVoucherId: requiredText('Settled voucher'),
      amount: amount('Recorded amount').refine((settled) => settled >= 0, 'Recorded amount cannot be less than 0'),
      ...sent('refVoucherType', 'voucherNo', 'date', 'refAccountId', 'isDebit'),
    }),
  ).default([]),
  transaction: z
    .object({ receivedAmount: amount('Received amount') })
    .catchall(asSent('A detail of the payment'))
    .optional(),
  refAccountId: requiredText('Account'),
  ...sent('refPath', 'refAccountName', 'accountGroupName', 'paymentMethod', 'adjustmentMethod', 'subType'),
});

export const journalFields = z.object({
  ...ofEveryVoucher,
  accountList: linesOf(z.object({ ...ledgerLine, ...sent('accountGroupName') })).min(
    2,
    'Please add the lines of the journal',
  ),
});

export type ItemsVoucher = z.output<typeof itemsVoucherFields>;
export type MoneyVoucher = z.output<typeof moneyVoucherFields>;
export type Journal = z.output<typeof journalFields>;
export type VoucherLine = ItemsVoucher['itemList'][number];
export type OtherCharge = z.output<typeof charge>;
