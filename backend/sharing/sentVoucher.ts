import { pick } from 'es-toolkit';

import type { Database } from '../database';
import { toRupees } from '../money';
import { readStatement, type StatementRequest } from '../resources/accountStatement';
import { findVoucher, readVoucher, type VoucherRow } from '../vouchers/readVoucher';
import { isBehind, listVerdicts } from './readers';

// What a customer or supplier is sent. Whatever is not named here stays in the company: what the goods cost it and for
// how much it sells them to others, its notes, who has prepared and verified a voucher.

const ofVoucher = [
  ...['id', '_id', 'iCompanyId', 'type', 'subType', 'voucherNo', 'status', 'createdAt', 'issueDate'],
  ...['initialIssueDate', 'iBranchId', 'branch', 'branchGSTBusinessType'],
  ...['refAccountId', 'refAccountName', 'refAccountGroup', 'refPath'],
  ...['accountGroupName', 'party', 'shippingAddress', 'transportation', 'narration', 'documents'],
  ...['supplierInvoiceDate', 'supplierInvoiceNo', 'refVoucherId', 'voucherRefNo'],
  // What it comes to
  ...['billItemsPrice', 'billDiscountAmount', 'billAmountBeforeTax', 'billTaxAmount', 'billFinalAmount', 'adjustments'],
  ...['lineAmountSum', 'lineItemQtySum', 'groupWiseItemCount', 'dueAmount', 'paidAmount', 'isDebit', 'debit', 'credit'],
  ...['otherCharges', 'otherChargesTotal', 'otherChargesAfterTax', 'otherChargesAfterTaxTotal', 'tax'],
  ...['salesDiscounts', 'additionalDiscount', 'couponDiscount', 'discountBreakup', 'hasExclusiveDiscount'],
  ...['exclusiveDiscountSummary', 'debitTotalAmount', 'creditTotalAmount', 'isTaxFree'],
  // How it was paid
  ...['paymentMethod', 'adjustmentMethod', 'transaction'],
] as const;

const ofLine = [
  ...['id', 'itemId', 'itemName', 'itemGroupId', 'itemSkuBarCode', 'numericSkuBarcode', 'hsn', 'description', 'unit'],
  ...['qty', 'unitPrice', 'qtySellPrice', 'discountValue', 'discountUnit', 'discountAmount', 'taxPercentage'],
  ...['taxAmount', 'lineAmount', 'lineDifference', 'index', 'srNoByGroup'],
] as const;

/** Not the alias: that is what the company calls its party among its own people. */
const ofParty = [
  ...['refId', 'name', 'accountName', 'address', 'city', 'pincode', 'state', 'gstin', 'gstPartyType'],
] as const;

const ofAccount = ['id', 'name', 'path', 'accountGroupName'] as const;

/** A voucher that a receipt or payment settles. */
const ofSettled = [
  ...['id', 'refVoucherId', 'refVoucherType', 'refAccountId', 'voucherNo', 'type', 'date', 'issueDate', 'isDebit'],
  ...['amount', 'debit', 'credit', 'dueAmount'],
] as const;

const ofEntry = [
  ...['_id', 'voucherNo', 'type', 'issueDate', 'createdAt', 'isDebit', 'debit', 'credit', 'balance', 'branch'],
] as const;

const only = <Field extends string>(record: object, fields: readonly Field[]) =>
  pick(record as Record<Field, unknown>, fields);

const OTHER_PARTY = 'Another party';

const toBill = ({ total, issueDate }: VoucherRow) => ({ billFinalAmount: toRupees(total), issueDate });

/** A voucher that the reader may open. */
export const readVoucherFor = (db: Database, phone: string, companyId: string, id: string) => {
  const voucher = readVoucher(db, companyId, id);
  const { party, itemList, accountList, onAccount, voucherList } = voucher;
  const { accounts, parties } = findOthers(db, phone, voucher);
  const isOthers = (accountId: unknown) => accounts.has(String(accountId));
  const own = listVerdicts(db, phone, id).filter(({ isReaders }) => isReaders);
  return {
    ...only(voucher, ofVoucher),
    // Of the bill that a note refers to, the party has to know which one it is.
    ...(voucher.refVoucherId && { refVoucher: toBill(findVoucher(db, companyId, voucher.refVoucherId)) }),
    ...(own.length > 0 && { reconcileByParty: { status: own.every(({ hasAgreed }) => hasAgreed) } }),
    party: party && !parties.has(party.refId) ? only(party, ofParty) : undefined,
    ...(itemList && { itemList: itemList.map((line) => only(line, ofLine)) }),
    ...(accountList && {
      // The lines of others keep their amounts alone, with which the voucher balances.
      accountList: accountList.map((line) =>
        isOthers(line.refAccountId)
          ? { ...line, refAccountId: '', refAccountName: OTHER_PARTY, name: OTHER_PARTY, description: '' }
          : line,
      ),
    }),
    ...(onAccount && {
      onAccount: onAccount
        .map(({ account, ...entry }) => ({ ...entry, account: only(Object(account), ofAccount) }))
        .filter(({ account }) => !isOthers(account.id)),
    }),
    ...(voucherList && {
      voucherList: voucherList.filter(({ refAccountId }) => !isOthers(refAccountId)).map((one) => only(one, ofSettled)),
    }),
  };
};

/**
 * The other customers and suppliers on a voucher: neither is the reader behind them, nor has he been sent their statement
 * or the voucher itself as one of theirs.
 */
const findOthers = (db: Database, phone: string, voucher: ReturnType<typeof readVoucher>) => {
  const { id, party, accountList = [] } = voucher;
  const others = db.all<{ id: string; partyId: string }>(
    `SELECT a.id, a.partyId FROM accounts a
     WHERE a.partyId IS NOT NULL AND NOT ${isBehind('a.partyId')}
       AND a.id IN (SELECT value FROM json_each(:ids) UNION ALL SELECT id FROM accounts WHERE partyId = :partyId)
       AND NOT EXISTS (
         SELECT 1 FROM shares s WHERE s.recipientPhoneKey = :phone AND s.deletedAt IS NULL
           AND (s.accountId = a.id OR s.voucherId = :id AND a.partyId = :partyId))`,
    {
      id,
      phone,
      partyId: party?.refId,
      ids: JSON.stringify(accountList.map(({ refAccountId }) => refAccountId)),
    },
  );
  return {
    accounts: new Set(others.map((account) => account.id)),
    parties: new Set(others.map(({ partyId }) => partyId)),
  };
};

/** What the reader sees of a page of a statement. */
export const readStatementFor = (db: Database, request: StatementRequest, page: string) => {
  const { statement, ...figures } = readStatement(db, request, page);
  return { ...figures, statement: statement.map((entry) => only(entry, ofEntry)) };
};
