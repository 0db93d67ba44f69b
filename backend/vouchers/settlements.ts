import type { Database } from '../database';
import { invalid } from '../errors';
import { inRupees, toPaise } from '../money';
import { bookkeeping, type VoucherType } from '../voucherTypes';
import type { MoneyVoucher } from './fields';

export interface Settlement {
  voucherId: string;
  amount: number;
}

interface Settled {
  voucherNo: string;
  type: VoucherType;
  accountId: string;
}

/**
 * Reads the vouchers that a receipt or payment settles. For each party, they have to add up to the amount that was paid
 * against vouchers. Otherwise the party's open vouchers would not add up to its balance.
 */
export const toSettlements = (
  db: Database,
  companyId: string,
  type: VoucherType,
  { voucherList, accountList }: MoneyVoucher,
): Settlement[] => {
  const left = new Map<string, number>();
  for (const { refAccountId, adjustmentMethod, amount = 0 } of accountList) {
    const isSettled = /^against/i.test(adjustmentMethod ?? '');
    left.set(refAccountId, (left.get(refAccountId) ?? 0) + (isSettled ? toPaise(amount) : 0));
  }

  const settlements = voucherList.map(({ refVoucherId, amount }) => {
    const settled = db.get<Settled>(
      `SELECT v.voucherNo, v.type, a.id AS accountId FROM vouchers v JOIN accounts a ON a.partyId = v.partyId
       WHERE v.id = ? AND v.companyId = ?`,
      [refVoucherId, companyId],
    );
    if (!settled) throw invalid('Please choose the vouchers to settle again');
    if (!bookkeeping[settled.type].canBeSettled) throw invalid(`${settled.voucherNo} cannot be settled`);
    const balance = left.get(settled.accountId);
    if (balance === undefined) throw invalid(`${settled.voucherNo} belongs to another party`);
    // A receipt collects what the party owes, less what the business owes the party.
    const takesIn = bookkeeping[settled.type].isDebit !== bookkeeping[type].isDebit;
    left.set(settled.accountId, balance - (takesIn ? 1 : -1) * toPaise(amount));
    return { voucherId: refVoucherId, amount: toPaise(amount) };
  });
  if ([...left.values()].some(Boolean)) throw invalid('The settled vouchers do not add up to the amount paid for them');
  return settlements;
};

interface Debt {
  voucherNo: string;
  type: VoucherType;
  total: number;
  paid: number;
  convertedTo: string | null;
}

/** Updates what is due on the vouchers after they or their settlements have changed. */
export const refreshDues = (db: Database, voucherIds: Iterable<string>, savedId = ''): void => {
  for (const id of new Set(voucherIds)) {
    const { voucherNo, type, total, paid, convertedTo } = db.get<Debt>(
      `SELECT voucherNo, type, total, convertedTo,
         (SELECT coalesce(sum(amount), 0) FROM settlements WHERE voucherId = v.id) AS paid
       FROM vouchers v WHERE id = ?`,
      [id],
    )!;
    if (paid > total) {
      const payments = namePayments(db, id, savedId);
      throw invalid(
        `${voucherNo} comes to ${inRupees(total)}, but ${inRupees(paid)} would be settled with ${payments}`,
      );
    }
    const due = convertedTo ? 0 : total - paid;
    // Estimations and challans never count as paid, not even those without prices: only their bill can be paid.
    const isPaid = due === 0 && bookkeeping[type].canBeSettled;
    const status = convertedTo ? 'converted' : isPaid ? 'paid' : 'unpaid';
    db.update('vouchers', { paid, due, status }, { id });
  }
};

/**
 * The numbers of the receipts or payments that settle a voucher. The one that is being saved is called "this voucher",
 * because the user may not have seen its number yet.
 */
const namePayments = (db: Database, voucherId: string, savedId: string): string =>
  db
    .all<{ id: string; voucherNo: string }>(
      `SELECT v.id, v.voucherNo FROM settlements s JOIN vouchers v ON v.id = s.receiptId
       WHERE s.voucherId = ? ORDER BY v.createdAt`,
      [voucherId],
    )
    .map(({ id, voucherNo }) => (id === savedId ? 'this voucher' : voucherNo))
    .join(', ');

/** The vouchers that a receipt or payment settles. */
export const listSettled = (db: Database, receiptId: string): string[] =>
  db
    .all<{ voucherId: string }>('SELECT voucherId FROM settlements WHERE receiptId = ?', [receiptId])
    .map(({ voucherId }) => voucherId);

/** The number of a receipt or payment that settles the voucher, or of a note that returns its goods. */
export const findReferring = (db: Database, companyId: string, voucherId: string): string | undefined =>
  db.get<{ voucherNo: string }>(
    `SELECT v.voucherNo FROM settlements s JOIN vouchers v ON v.id = s.receiptId WHERE s.voucherId = :voucherId
     UNION ALL
     SELECT voucherNo FROM notes WHERE companyId = :companyId AND billId = :voucherId
     LIMIT 1`,
    { companyId, voucherId },
  )?.voucherNo;
