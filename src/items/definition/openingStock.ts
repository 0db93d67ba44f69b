import type { Branch } from '@/company/types';
import { roundOff } from '../../utils/roundOff';
import { inUnit } from '../../vouchers/model/calculation/unitConverter';
import type { Amount, OpeningStockEntry } from '../types';

/** An entry for each branch as it is called today, also for those opened after the stock had been entered. */
export const stockOfBranches = (
  entered: readonly OpeningStockEntry[],
  branches: readonly Branch[],
): OpeningStockEntry[] => {
  const added = new Map(branches.map(({ id, name }) => [id, name]));
  const known = entered.map((entry) => {
    const refBranchName = added.get(entry.refBranchId) ?? entry.refBranchName;
    added.delete(entry.refBranchId);
    return { ...entry, refBranchName };
  });
  const none = { qty: '0', unitPrice: '0', qtyPrice: '0' };
  return [...known, ...[...added].map(([refBranchId, refBranchName]) => ({ refBranchId, refBranchName, ...none }))];
};

/** The entry with something changed, and its value worked out anew. */
export const changeStock = (
  entry: OpeningStockEntry,
  changed: Partial<Pick<OpeningStockEntry, 'qty' | 'unitPrice'>>,
): OpeningStockEntry => {
  const { qty, unitPrice } = { ...entry, ...changed };
  return { ...entry, qty, unitPrice, qtyPrice: roundOff(Number(qty) * Number(unitPrice)) || '0' };
};

export const isStockValid = ({ qty, unitPrice }: OpeningStockEntry): boolean =>
  Number.isFinite(Number(qty)) && Number.isFinite(Number(unitPrice));

/** What lies in all branches together. */
export const totalQuantity = (entries: readonly { qty: Amount }[]): number =>
  roundOff(entries.reduce((total, { qty }) => total + Number(qty), 0));

/** Twelve digits are finer than any scale, and 25 pieces that have been 2.08333333333 dozens are 25 again. */
const withoutDrift = (value: number): number => Number(value.toPrecision(12));

/** The same goods, counted in another unit. */
export const stockInUnit = <Entry extends Pick<OpeningStockEntry, 'qty' | 'unitPrice'>>(
  entries: readonly Entry[],
  from: string,
  to: string,
): Entry[] => {
  const factor = inUnit(from, to);
  if (factor === 1) return [...entries];
  return entries.map((entry) => ({
    ...entry,
    qty: withoutDrift(Number(entry.qty) * factor),
    unitPrice: withoutDrift(Number(entry.unitPrice) / factor),
  }));
};
