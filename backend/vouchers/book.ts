import { sumBy, without } from 'es-toolkit';

import type { Database } from '../database';
import { invalid } from '../errors';
import { toPaise, toRupees } from '../money';
import { requireOwnRecords } from '../ownership';
import { parse } from '../validation';
import { bookkeeping, isBought, type VoucherType } from '../voucherTypes';
import {
  type ItemsVoucher,
  itemsVoucherFields,
  type Journal,
  journalFields,
  type MoneyVoucher,
  moneyVoucherFields,
} from './fields';
import { findGstAccount, findOwnAccount, findPartyAccount, isOfParty } from './ledgerAccounts';
import { numberLines } from './lineNumbers';
import { type Settlement, toSettlements } from './settlements';
import { type StockLine, toStockLines } from './stockLines';

/** How a voucher changes an account, in paise: positive for a debit, negative for a credit. */
export interface Posting {
  accountId: string;
  amount: number;
}

/**
 * How a voucher is booked. The first posting is on the voucher's own account, such as "Sales Account". The second is on
 * the party's account, under which the day book lists the voucher.
 */
export interface Booking {
  /** The voucher's fields, as the database stores them and the API returns them. */
  record: { issueDate: string; [field: string]: unknown };
  total: number;
  postings: Posting[];
  party?: { refId: string; name: string };
  settlements?: Settlement[];
  stockLines?: StockLine[];
  /** Only for notes: the id of the bill whose goods are returned. */
  returnedBillId?: string;
}

/**
 * Paise. A bill may have been rounded off after its parts were calculated, so they may differ from its total by less
 * than this.
 */
const ROUND_OFF = 100;

/**
 * Validates the body of a voucher and works out its postings. Refuses it if the books would not balance or if it refers
 * to records of another company. Fields that are missing in the body are taken from `saved`.
 */
export const book = (
  db: Database,
  companyId: string,
  type: VoucherType,
  gstBusinessType: string,
  body: object,
  saved: Partial<ItemsVoucher> = {},
): Booking => {
  const booking = read(db, companyId, type, gstBusinessType, { ...saved, ...body }, saved);
  requireAccounts(db, companyId, booking.postings);
  if (sumOf(booking.postings)) throw invalid('Please make sure debits and credits are equal');
  return booking;
};

const requireAccounts = (db: Database, companyId: string, postings: Posting[]) => {
  const ids = postings.map(({ accountId }) => accountId);
  requireOwnRecords(db, companyId, 'accounts', ids, 'Please choose the accounts again');
};

const read = (
  db: Database,
  companyId: string,
  type: VoucherType,
  gstBusinessType: string,
  body: object,
  { itemList }: Partial<ItemsVoucher>,
): Booking => {
  const { family } = bookkeeping[type];
  if (family === 'journal') return bookJournal(db, companyId, parse(journalFields, body));
  if (family === 'money') return bookMoney(db, companyId, type, parse(moneyVoucherFields, body));
  const record = parse(itemsVoucherFields, body);
  const isBill = !record.refVoucherId;
  const numbered = isBill ? { ...record, itemList: numberLines(record.itemList, itemList) } : record;
  return bookItems(db, companyId, type, gstBusinessType, numbered);
};

const sumOf = (postings: Posting[]) => sumBy(postings, ({ amount }) => amount);

/** Merges postings on the same account into one. */
const byAccount = (postings: Posting[]): Posting[] => {
  const amounts = new Map<string, number>();
  for (const { accountId, amount } of postings) amounts.set(accountId, (amounts.get(accountId) ?? 0) + amount);
  return [...amounts].map(([accountId, amount]) => ({ accountId, amount }));
};

/** Adds a posting on the account that balances the others. */
const balancedBy = (accountId: string, others: Posting[]): Posting[] =>
  byAccount([{ accountId, amount: -sumOf(others) }, ...others]);

const bookItems = (
  db: Database,
  companyId: string,
  type: VoucherType,
  gstBusinessType: string,
  record: ItemsVoucher,
): Booking => {
  requireMatchingParts(record);
  // A note keeps the GST business type of its invoice, even if that of the branch has changed since.
  const registeredAs = record.refVoucherId
    ? requireInvoice(db, companyId, type, record.refVoucherId, record.party.refId)
    : gstBusinessType;

  const total = toPaise(record.billFinalAmount);
  const tax = toPaise(record.billTaxAmount ?? 0);
  // Only a regular business gets back the GST that it has paid. To all others it is part of what the goods cost.
  const isCost = isBought(type) && registeredAs !== 'regular';
  const side = bookkeeping[type].isDebit ? 1 : -1;
  const { refAccountId, ...account } = findOwnAccount(db, companyId, type, record.refAccountId);
  const charges = [...(record.otherCharges ?? []), ...(record.otherChargesAfterTax ?? [])];
  const others = [
    { accountId: findPartyAccount(db, companyId, record.party.refId), amount: side * total },
    ...(tax && !isCost ? [{ accountId: findGstAccount(db, companyId), amount: -side * tax }] : []),
    ...charges
      .filter((charge) => charge.refAccountId)
      .map((charge) => ({ accountId: charge.refAccountId, amount: -side * toPaise(charge.amount) })),
  ];
  return {
    record: {
      ...record,
      refAccountId,
      refAccountName: record.refAccountName || account.refAccountName,
      refAccountGroup: record.refAccountGroup || account.refAccountGroup,
      refPath: record.refPath || account.refPath,
    },
    total,
    postings: balancedBy(refAccountId, others),
    party: record.party,
    stockLines: toStockLines(db, companyId, record, isCost ? tax : 0),
    returnedBillId: record.refVoucherId || undefined,
  };
};

const requireMatchingParts = (record: ItemsVoucher) => {
  const { billFinalAmount, billTaxAmount = 0, billItemsPrice = 0, billDiscountAmount = 0 } = record;
  const { billAmountBeforeTax = billItemsPrice - billDiscountAmount, otherChargesAfterTax = [] } = record;
  const chargesAfterTax = sumBy(otherChargesAfterTax, ({ amount }) => amount);
  const parts = billAmountBeforeTax + billTaxAmount + chargesAfterTax + Number(record.adjustments ?? 0);
  if (Math.abs(toPaise(parts - billFinalAmount)) >= ROUND_OFF) {
    throw invalid('The final amount does not match its parts. Please check the voucher and save it again');
  }
};

/** Checks that the invoice belongs to the party. Returns the GST business type with which it was booked. */
const requireInvoice = (db: Database, companyId: string, type: VoucherType, id: string, partyId: string): string => {
  const invoice = db.get<{ branchGstBusinessType: string }>(
    'SELECT branchGstBusinessType FROM vouchers WHERE id = ? AND companyId = ? AND partyId = ? AND type = ?',
    [id, companyId, partyId, type === 'credit_note' ? 'sales' : 'purchase'],
  );
  if (!invoice) throw invalid('Please choose the invoice of this party again');
  return invoice.branchGstBusinessType;
};

const bookMoney = (db: Database, companyId: string, type: VoucherType, record: MoneyVoucher): Booking => {
  const total = toPaise(record.billFinalAmount);
  const side = bookkeeping[type].isDebit ? 1 : -1;
  const partyAccount = record.party && findPartyAccount(db, companyId, record.party.refId);
  const others = record.accountList
    .map(({ refAccountId, amount = 0 }) => ({ accountId: refAccountId, amount: side * toPaise(amount) }))
    .sort((one, other) => Number(other.accountId === partyAccount) - Number(one.accountId === partyAccount));
  if (others.some(({ accountId }) => accountId === record.refAccountId)) {
    throw invalid('Money cannot move from an account to itself');
  }
  if (sumOf(others) !== side * total) throw invalid('The amount does not match its particulars');
  return {
    record,
    total,
    postings: balancedBy(record.refAccountId, others),
    party: record.party,
    settlements: toSettlements(db, companyId, type, record),
  };
};

const bookJournal = (db: Database, companyId: string, record: Journal): Booking => {
  const debits = sumBy(record.accountList, ({ debitAmount = 0 }) => toPaise(debitAmount));
  const credits = sumBy(record.accountList, ({ creditAmount = 0 }) => toPaise(creditAmount));
  const lines = byAccount(
    record.accountList.map(({ refAccountId, debitAmount = 0, creditAmount = 0 }) => ({
      accountId: refAccountId,
      amount: toPaise(debitAmount) - toPaise(creditAmount),
    })),
  );
  requireAccounts(db, companyId, lines);
  // The app cannot remove lines from a journal, so users empty them. The accounts of empty lines are not affected.
  const postings = lines.filter(({ amount }) => amount);
  if (postings.length === 0) {
    throw invalid('This journal changes nothing: it debits and credits each account with the same amount');
  }
  const [first, second = first] = postings;
  const party = [second, ...postings].find(({ accountId }) => isOfParty(db, accountId)) ?? second;
  const others = without(postings, party);
  return {
    record: { ...record, debitTotalAmount: toRupees(debits), creditTotalAmount: toRupees(credits) },
    // Debits and credits of the same account cancel out.
    total: sumBy(postings, ({ amount }) => Math.max(amount, 0)),
    postings: [...others.slice(0, 1), party, ...others.slice(1)],
  };
};
