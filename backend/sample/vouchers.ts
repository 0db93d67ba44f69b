import { keyBy, omit, pick, sumBy } from 'es-toolkit';

import { roundOff } from '../../src/utils/roundOff';
import { calculateVoucher } from '../../src/vouchers/model/calculation/totals';
import type { Database } from '../database';
import { toRupees } from '../money';
import { listBranches } from '../resources/branches';
import { listSalesDiscounts } from '../resources/salesDiscounts';
import { createVoucher } from '../vouchers/saveVoucher';
import { bookkeeping, voucherTypes } from '../voucherTypes';
import type { Bill, Money, SampleVoucher, SeasonEntry, Transfer } from './season';
import { spread } from './spread';

type Branch = ReturnType<typeof listBranches>[number];

/** The records that a company's vouchers refer to, by name or code. */
interface Books {
  db: Database;
  companyId: string;
  parties: Record<string, Party>;
  items: Record<string, Item>;
  accounts: Record<string, Account>;
}

interface Party {
  refId: string;
  name: string;
  address: string;
  city: string;
  pincode: string;
  state: string;
  gstPartyType: string;
  relationType: string;
}

interface Item {
  itemId: number;
  itemSkuBarCode: string;
  record: string;
}

interface Account {
  refAccountId: string;
  refAccountName: string;
  name: string;
  refPath: string;
  accountGroupName: string;
}

interface Settled {
  refVoucherId: string;
  refVoucherType: keyof typeof bookkeeping;
  voucherNo: string;
  date: string;
  due: number;
}

/** Books the vouchers of a season in order, with dates up to today. */
export const addSampleVouchers = (db: Database, companyId: string, userId: string, season: SeasonEntry[]): void => {
  const branches = listBranches(db, companyId);
  const books = openBooks(db, companyId);
  const dates = spread(season.map(({ daysAgo }) => daysAgo));
  season.forEach(({ voucher }, index) => {
    const branch = branches['isOfOtherBranch' in voucher && voucher.isOfOtherBranch ? 1 : 0];
    addSampleVoucher(books, userId, voucher, branch, dates[index]);
  });
};

/** Books one voucher as if it had been entered on its issue date. */
export const addSampleVoucher = (
  books: Books,
  userId: string,
  voucher: SampleVoucher,
  branch: Branch,
  issueDate: string,
): void => {
  const { db, companyId } = books;
  const { type, narration = '' } = voucher;
  const body = { ...compose(books, voucher, branch, issueDate), narration, issueDate };
  createVoucher(db, { companyId, userId, branchId: branch.id, type, body, createdAt: issueDate });
};

export const openBooks = (db: Database, companyId: string): Books => ({
  db,
  companyId,
  parties: keyBy(
    db.all<Party>(
      `SELECT id AS refId, name, name AS accountName, aliasName, address, city, pincode, state, gstin,
         gstBusinessType AS gstPartyType, relationType
       FROM parties WHERE companyId = ?`,
      [companyId],
    ),
    ({ name }) => name,
  ),
  items: keyBy(
    db.all<Item>(
      `SELECT i.id AS itemId, i.name AS itemName, i.itemGroupId, i.itemCode AS itemSkuBarCode, i.numericSkuBarcode,
         g.hsn, g.taxPercentage, i.record
       FROM items i JOIN itemGroups g ON g.id = i.itemGroupId WHERE i.companyId = ?`,
      [companyId],
    ),
    ({ itemSkuBarCode }) => itemSkuBarCode,
  ),
  accounts: keyBy(
    db.all<Account>(
      `SELECT a.id AS refAccountId, a.name AS refAccountName, a.name, g.path AS refPath, g.name AS accountGroupName
       FROM accounts a JOIN accountGroups g ON g.id = a.groupId WHERE a.companyId = ?`,
      [companyId],
    ),
    ({ name }) => name,
  ),
});

const compose = (books: Books, voucher: SampleVoucher, branch: Branch, issueDate: string) => {
  if ('items' in voucher) return composeBill(books, voucher, branch, issueDate);
  return 'method' in voucher ? composeMoney(books, voucher, issueDate) : composeTransfer(books, voucher);
};

/** Uses the app's own calculation, so that a sample bill still shows the same amounts when it is opened in the app. */
const composeBill = (books: Books, bill: Bill, branch: Branch, issueDate: string) => {
  const party = books.parties[bill.party];
  const isSale = bookkeeping[bill.type].accountType!.startsWith('sales');
  const { refAccountId, accountGroupName } = books.accounts['Other Charges'];
  const charge = (name: string, amount = 0) => (amount ? [{ name, amount, refAccountId, accountGroupName }] : []);
  const salesDiscounts = bill.type === 'sales' ? listSalesDiscounts(books.db, party.refId) : [];
  const returned = bill.returns && findSettled(books, bill.returns);
  const numbers = new Map(returned ? listLineNumbers(books.db, returned.refVoucherId) : []);
  const items = Object.entries(bill.items).map(([code, qty], index) => {
    const { record, ...item } = books.items[code];
    const { unit, unitPurchasePrice, unitSellWholeSalePrice } = JSON.parse(record);
    const unitPrice = isSale ? unitSellWholeSalePrice : unitPurchasePrice;
    const discountValue = index ? 0 : (bill.lineDiscount ?? 0);
    const indexNo = numbers.get(item.itemId);
    return { ...item, indexNo, unit, unitPrice, qty, discountValue, discountUnit: '%', description: '' };
  });
  const terms = {
    hasExclusiveDiscount: salesDiscounts.length > 0,
    additionalDiscount: bill.discount ?? { unit: '%', value: 0 },
    otherCharges: charge('Freight', bill.freight),
    otherChargesAfterTax: charge('Packing', bill.packing),
  };
  const values = {
    ...terms,
    items,
    salesDiscounts,
    gstBusinessType: isSale ? branch.gstBusinessType : party.gstPartyType,
    partyState: party.state,
    branchState: branch.state,
  };

  const exact = calculateVoucher(values).billFinalAmount;
  // Only the note that returns the last goods of a bill is rounded off, and sample notes return less.
  const adjustments = bill.returns ? 0 : roundOff(Math.round(exact) - exact);
  const { items: itemList, buckets, roundOffValue, ...totals } = calculateVoucher({ ...values, adjustments });
  return {
    party,
    shippingAddress: pick(party, ['address', 'pincode', 'city', 'state']),
    itemList,
    ...terms,
    salesDiscounts: salesDiscounts.map((discount) => omit(discount, ['itemGroupName'])),
    ...totals,
    adjustments,
    ...(bill.supplierInvoiceNo && { supplierInvoiceNo: bill.supplierInvoiceNo, supplierInvoiceDate: issueDate }),
    ...(returned && { refVoucherId: returned.refVoucherId, voucherRefNo: bill.returns }),
  };
};

/**
 * The line numbers of a bill by item. Notes refer to lines by these numbers. Sample bills have one line for each item.
 */
const listLineNumbers = (db: Database, billId: string) =>
  db
    .all<{ itemId: number; indexNo: number }>(
      `SELECT line.value ->> 'itemId' AS itemId, line.value ->> 'indexNo' AS indexNo
       FROM vouchers v, json_each(v.record, '$.itemList') line WHERE v.id = ?`,
      [billId],
    )
    .map(({ itemId, indexNo }) => [itemId, indexNo] as const);

const composeMoney = (
  books: Books,
  { type, party, settles = [], isPart, reference = '', ...money }: Money,
  date: string,
) => {
  const account = books.accounts[party ?? money.account!];
  const voucherList = settles.map((voucherNo) => {
    const { due, ...settled } = findSettled(books, voucherNo);
    const { isDebit } = bookkeeping[settled.refVoucherType];
    const amount = toRupees(isPart ? Math.floor(due / 20_000) * 10_000 : due);
    return { ...settled, refAccountId: account.refAccountId, isDebit, amount };
  });
  // A note reduces what has to be paid for its invoice.
  const amount = party
    ? roundOff(sumBy(voucherList, (settled) => (settled.isDebit === (type === 'receipt') ? 1 : -1) * settled.amount))
    : money.amount!;
  const { refAccountId: id, name, refPath: path, accountGroupName } = account;
  const onAccount = { paymentMethod: 'onAccount', account: { id, name, path, accountGroupName }, amountPaid: amount };
  return {
    ...books.accounts[money.method === 'Cash' ? 'Cash' : 'Bank Account'],
    type,
    subType: 'account',
    accountList: [{ ...account, adjustmentMethod: party ? 'againstVoucher' : 'onAccount', amount }],
    onAccount: party ? [] : [onAccount],
    voucherList,
    billFinalAmount: amount,
    paymentMethod: money.method,
    transaction: {
      receivedAmount: amount,
      transactionType: money.method,
      transactionRefNo: reference,
      date,
      receivedFrom: party ?? '',
    },
  };
};

const composeTransfer = ({ accounts }: Books, { from, to, amount }: Transfer) => ({
  accountList: [
    { ...accounts[to], debitAmount: amount, creditAmount: 0 },
    { ...accounts[from], debitAmount: 0, creditAmount: amount },
  ],
});

const findSettled = ({ db, companyId }: Books, voucherNo: string) => {
  const [prefix, number] = voucherNo.split('-');
  const { value: type } = voucherTypes.find((candidate) => candidate.prefix === prefix)!;
  return db.get<Settled>(
    `SELECT id AS refVoucherId, type AS refVoucherType, voucherNo, issueDate AS date, due FROM vouchers
     WHERE companyId = ? AND type = ? AND number = ?`,
    [companyId, type, Number(number)],
  )!;
};
