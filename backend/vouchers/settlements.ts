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
 * Reads what a receipt or payment settles. What it settles for an account has to be what it books on it, or the party
 * would owe another sum by its open vouchers than by its balance.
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
    // A receipt takes in what the party owes, less what it is owed and sets off.
    const takesIn = bookkeeping[settled.type].isDebit !== bookkeeping[type].isDebit;
    left.set(settled.accountId, balance - (takesIn ? 1 : -1) * toPaise(amount));
    return { voucherId: refVoucherId, amount: toPaise(amount) };
  });
  if ([...left.values()].some(Boolean)) throw invalid('The settled vouchers do not add up to the amount paid for them');
  return settlements;
};

interface Debt {
  voucherNo: string;
  total: number;
  paid: number;
  /** The numbers of what settles it. */
  payments: string | null;
  convertedTo: string | null;
}

/**
 * Works out anew what the given vouchers still owe, after they or what settles them have changed. The one that is being saved
 * may have no number yet that anybody knows.
 */
export const refreshDues = (db: Database, voucherIds: Iterable<string>, savedId = ''): void => {
  for (const id of new Set(voucherIds)) {
    const { voucherNo, total, paid, payments, convertedTo } = db.get<Debt>(
      `SELECT v.voucherNo, v.total, v.convertedTo,
         coalesce(sum(s.amount), 0) AS paid,
         group_concat(iif(payment.id = ?, 'this voucher', payment.voucherNo), ', ') AS payments
       FROM vouchers v LEFT JOIN settlements s ON s.voucherId = v.id LEFT JOIN vouchers payment ON payment.id = s.receiptId
       WHERE v.id = ?`,
      [savedId, id],
    )!;
    if (paid > total) {
      throw invalid(
        `${voucherNo} comes to ${inRupees(total)}, but ${inRupees(paid)} would be settled with ${payments}`,
      );
    }
    const due = convertedTo ? 0 : total - paid;
    db.update('vouchers', { paid, due, status: due ? 'unpaid' : 'paid' }, { id });
  }
};

/** The vouchers that a receipt or payment settles. */
export const listSettled = (db: Database, receiptId: string): string[] =>
  db
    .all<{ voucherId: string }>('SELECT voucherId FROM settlements WHERE receiptId = ?', [receiptId])
    .map(({ voucherId }) => voucherId);

/** The number of a voucher that settles the given one or returns goods of it. */
export const findReferring = (db: Database, companyId: string, voucherId: string): string | undefined =>
  db.get<{ voucherNo: string }>(
    `SELECT v.voucherNo FROM settlements s JOIN vouchers v ON v.id = s.receiptId WHERE s.voucherId = :voucherId
     UNION ALL
     SELECT voucherNo FROM notes WHERE companyId = :companyId AND billId = :voucherId
     LIMIT 1`,
    { companyId, voucherId },
  )?.voucherNo;
