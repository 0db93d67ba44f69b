import { pick } from 'es-toolkit';

import type { Database } from '../database';
import { toRupees } from '../money';
import { readStatement, type StatementRequest } from '../resources/accountStatement';
import { findVoucher, readVoucher, type VoucherRow } from '../vouchers/readVoucher';
import { isContactOf, listConfirmations } from './readers';

// The fields that customers and suppliers may see. All others stay in the company: what the goods cost, prices for
// other customers, internal notes, and who has prepared and verified a voucher.

const ofVoucher = [
  ...['id', '_id', 'iCompanyId', 'type', 'subType', 'voucherNo', 'status', 'createdAt', 'issueDate'],
  ...['initialIssueDate', 'iBranchId', 'branch', 'branchGSTBusinessType'],
  ...['refAccountId', 'refAccountName', 'refAccountGroup', 'refPath'],
  ...['accountGroupName', 'party', 'shippingAddress', 'transportation', 'narration', 'documents'],
  ...['supplierInvoiceDate', 'supplierInvoiceNo', 'refVoucherId', 'voucherRefNo'],
  // Amounts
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

/** Without the alias, which is the company's internal name for the party. */
const ofParty = [
  ...['refId', 'name', 'accountName', 'address', 'city', 'pincode', 'state', 'gstin', 'gstPartyType'],
] as const;

const ofAccount = ['id', 'name', 'path', 'accountGroupName'] as const;

/** The fields of vouchers that a receipt or payment settles. */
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

/** A voucher with only the fields that the reader may see. */
export const readVoucherFor = (db: Database, phone: string, companyId: string, id: string) => {
  const voucher = readVoucher(db, companyId, id);
  const { party, itemList, accountList, onAccount, voucherList } = voucher;
  const { accounts, parties } = findOthers(db, phone, voucher);
  const isOthers = (accountId: unknown) => accounts.has(String(accountId));
  const own = listConfirmations(db, phone, id).filter(({ isReaders }) => isReaders);
  return {
    ...only(voucher, ofVoucher),
    // The amount and date tell the party which bill the note refers to.
    ...(voucher.refVoucherId && { refVoucher: toBill(findVoucher(db, companyId, voucher.refVoucherId)) }),
    ...(own.length > 0 && { reconcileByParty: { status: own.every(({ hasAgreed }) => hasAgreed) } }),
    party: party && !parties.has(party.refId) ? only(party, ofParty) : undefined,
    ...(itemList && { itemList: itemList.map((line) => only(line, ofLine)) }),
    ...(accountList && {
      // Lines of other parties keep only their amounts, so that the voucher still balances.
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
 * The parties on a voucher that stay hidden from the reader. Visible are those whose contact the reader is or whose
 * statement the reader was sent. If the voucher itself was sent, its own party is visible too. Receipts, payments and
 * journals have no party of their own. Instead, the reader sees the party on whose account the voucher was booked when it
 * was sent, but not a party to which it has been moved since.
 */
const findOthers = (db: Database, phone: string, voucher: ReturnType<typeof readVoucher>) => {
  const { id, party, accountList = [] } = voucher;
  const others = db.all<{ id: string; partyId: string }>(
    `SELECT a.id, a.partyId FROM accounts a
     WHERE a.partyId IS NOT NULL AND NOT ${isContactOf('a.partyId')}
       AND a.id IN (SELECT value FROM json_each(:ids) UNION ALL SELECT id FROM accounts WHERE partyId = :partyId)
       AND NOT EXISTS (
         SELECT 1 FROM shares s WHERE s.recipientPhoneKey = :phone AND s.deletedAt IS NULL AND s.accessEnabled
           AND (s.accountId = a.id OR s.voucherId = :id AND (a.partyId = :partyId OR a.id = s.partyAccountId)))`,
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

/** A page of a statement with only the fields that the reader may see. */
export const readStatementFor = (db: Database, request: StatementRequest, page: string) => {
  const { statement, ...figures } = readStatement(db, request, page);
  return { ...figures, statement: statement.map((entry) => only(entry, ofEntry)) };
};
