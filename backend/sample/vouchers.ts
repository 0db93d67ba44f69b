import { pick, sumBy } from 'es-toolkit';

import { calculateLineItem } from '../../src/vouchers/model/calculation/calculateLineItem';
import { CalculationRef } from '../../src/vouchers/model/calculation/CalculationRef';
import { getTaxBreakUpByHsn } from '../../src/vouchers/model/calculation/taxBreakUp';
import type { Database } from '../database';
import { financialYear } from '../financialYear';
import { toRupees } from '../money';
import { listBranches } from '../resources/branches';
import { createVoucher } from '../vouchers/saveVoucher';
import { bookkeeping } from '../voucherTypes';
import type { Bill, Money, SampleVoucher, Transfer } from './stories';

type Branch = ReturnType<typeof listBranches>[number];

interface Party {
  refId: string;
  name: string;
  address: string;
  city: string;
  pincode: string;
  state: string;
  gstPartyType: string;
}

interface Item {
  itemId: number;
  record: string;
}

interface Account {
  refAccountId: string;
  refAccountName: string;
  name: string;
  refPath: string;
  accountGroupName: string;
}

interface Invoice {
  refVoucherId: string;
  voucherNo: string;
  due: number;
}

const DAY = 24 * 3_600_000;

/**
 * Books the vouchers one after the other from the start of the financial year up to today. They lie the closer together
 * the newer they are, so that this week and this month have something to show.
 */
export const addSampleVouchers = (db: Database, companyId: string, userId: string, story: SampleVoucher[]): void => {
  const branches = listBranches(db, companyId);
  const days = (Date.now() - Date.parse(financialYear().startDate)) / DAY;
  story.forEach((entry, index) => {
    const branch = branches['isOfOtherBranch' in entry && entry.isOfOtherBranch ? 1 : 0];
    const body = { ...compose(db, companyId, entry, branch), narration: entry.narration ?? '' };
    const daysAgo = Math.floor(days * (1 - (index + 1) / story.length) ** 2);
    const issueDate = new Date(Date.now() - daysAgo * DAY).toISOString();
    createVoucher(db, { companyId, userId, branchId: branch.id, type: entry.type, body: { ...body, issueDate } });
  });
};

const compose = (db: Database, companyId: string, entry: SampleVoucher, branch: Branch) => {
  if ('items' in entry) return composeBill(db, companyId, entry, branch);
  return 'method' in entry ? composeMoney(db, companyId, entry) : composeTransfer(db, companyId, entry);
};

/** Priced and taxed by the app's own calculation, so that a sample opened in the app shows what it was saved with. */
const composeBill = (db: Database, companyId: string, bill: Bill, branch: Branch) => {
  const party = findParty(db, companyId, bill.party);
  const isSale = bookkeeping[bill.type].accountType!.startsWith('sales');
  const gstBusinessType = isSale ? branch.gstBusinessType : party.gstPartyType;
  const states = [party.state, branch.state] as const;
  const additionalDiscount = { unit: '%', value: bill.discount ?? 0 };
  const { refAccountId, accountGroupName } = findAccount(db, companyId, 'Other Charges');
  const freight = { name: 'Freight', amount: bill.freight ?? 0, refAccountId, accountGroupName };

  const calculation = new CalculationRef();
  calculation.otherChargesSum = freight.amount;
  const itemList = Object.entries(bill.items).map(([code, qty]) => {
    const { record, ...item } = findItem(db, companyId, code);
    const { unit, unitPurchasePrice, unitSellWholeSalePrice } = JSON.parse(record);
    const unitPrice = isSale ? unitSellWholeSalePrice : unitPurchasePrice;
    const priced = { ...item, unit, unitPrice, qty, discountValue: 0, discountUnit: '%', description: '' };
    const { lineTax: taxAmount, ...figures } = calculateLineItem(priced, gstBusinessType, unit, unit, ...states);
    const line = { ...priced, ...figures, taxAmount };
    calculation.addItem(line, { additionalDiscount, gstBusinessType, partyState: states[0], branchState: states[1] });
    return line;
  });
  const exact = calculation.amountBeforeAdjustments;
  const billFinalAmount = Math.round(exact);
  const billTaxAmount = calculation.sum(({ taxAmount }) => taxAmount);
  return {
    party,
    shippingAddress: pick(party, ['address', 'pincode', 'city', 'state']),
    itemList,
    salesDiscounts: [],
    hasExclusiveDiscount: false,
    additionalDiscount,
    otherCharges: freight.amount ? [freight] : [],
    otherChargesTotal: freight.amount,
    billItemsPrice: calculation.qtySellPriceSum,
    billDiscountAmount: calculation.sum(({ totalDiscount }) => totalDiscount),
    billAmountBeforeTax: exact - billTaxAmount,
    billTaxAmount,
    tax: getTaxBreakUpByHsn(calculation, ...states),
    adjustments: toRupees(Math.round((billFinalAmount - exact) * 100)),
    billFinalAmount,
    lineAmountSum: calculation.lineAmountSum,
    lineItemQtySum: sumBy(itemList, ({ qty }) => qty),
    ...(bill.returns && {
      refVoucherId: findInvoice(db, companyId, bill.returns).refVoucherId,
      voucherRefNo: bill.returns,
    }),
  };
};

const composeMoney = (db: Database, companyId: string, { type, party, settles = {}, ...money }: Money) => {
  const account = findAccount(db, companyId, party ?? money.account!);
  const voucherList = Object.entries(settles).map(([voucherNo, amount]) => {
    const { due, ...invoice } = findInvoice(db, companyId, voucherNo);
    return { ...invoice, refAccountId: account.refAccountId, amount: amount === 'all' ? toRupees(due) : amount };
  });
  const amount = party ? sumBy(voucherList, (settled) => settled.amount) : money.amount!;
  const { refAccountId: id, name, refPath: path, accountGroupName } = account;
  const onAccount = { paymentMethod: 'onAccount', account: { id, name, path, accountGroupName }, amountPaid: amount };
  return {
    ...findAccount(db, companyId, money.method === 'Cash' ? 'Cash' : 'Bank Account'),
    ...(party && { party: findParty(db, companyId, party) }),
    type,
    subType: 'account',
    accountList: [{ ...account, adjustmentMethod: party ? 'againstVoucher' : 'onAccount', amount }],
    onAccount: party ? [] : [onAccount],
    voucherList,
    billFinalAmount: amount,
    paymentMethod: money.method,
    transaction: { receivedAmount: amount, transactionType: money.method, receivedFrom: party ?? '' },
  };
};

const composeTransfer = (db: Database, companyId: string, { from, to, amount }: Transfer) => ({
  accountList: [
    { ...findAccount(db, companyId, to), debitAmount: amount, creditAmount: 0 },
    { ...findAccount(db, companyId, from), debitAmount: 0, creditAmount: amount },
  ],
});

const findParty = (db: Database, companyId: string, name: string) =>
  db.get<Party>(
    `SELECT id AS refId, name, name AS accountName, aliasName, address, city, pincode, state, gstin,
       gstBusinessType AS gstPartyType
     FROM parties WHERE companyId = ? AND name = ?`,
    [companyId, name],
  )!;

const findItem = (db: Database, companyId: string, itemCode: string) =>
  db.get<Item>(
    `SELECT i.id AS itemId, i.name AS itemName, i.itemGroupId, i.itemCode AS itemSkuBarCode, i.numericSkuBarcode,
       g.hsn, g.taxPercentage, i.record
     FROM items i JOIN itemGroups g ON g.id = i.itemGroupId WHERE i.companyId = ? AND i.itemCode = ?`,
    [companyId, itemCode],
  )!;

const findAccount = (db: Database, companyId: string, name: string) =>
  db.get<Account>(
    `SELECT a.id AS refAccountId, a.name AS refAccountName, a.name, g.path AS refPath, g.name AS accountGroupName
     FROM accounts a JOIN accountGroups g ON g.id = a.groupId WHERE a.companyId = ? AND a.name = ?`,
    [companyId, name],
  )!;

const findInvoice = (db: Database, companyId: string, voucherNo: string) =>
  db.get<Invoice>('SELECT id AS refVoucherId, voucherNo, due FROM vouchers WHERE companyId = ? AND voucherNo = ?', [
    companyId,
    voucherNo,
  ])!;
