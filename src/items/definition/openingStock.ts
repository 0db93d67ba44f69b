import type { Branch } from '@/company/types';
import { round, roundOff } from '../../utils/roundOff';
import { unitFactor } from '../../vouchers/model/calculation/unitConverter';
import type { Amount, OpeningStockEntry } from '../types';

/** An entry for each branch under its current name, including branches opened after the stock was entered. */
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

/** Applies a change to the entry and calculates its value again. */
export const changeStock = (
  entry: OpeningStockEntry,
  changed: Partial<Pick<OpeningStockEntry, 'qty' | 'unitPrice'>>,
): OpeningStockEntry => {
  const { qty, unitPrice } = { ...entry, ...changed };
  return { ...entry, qty, unitPrice, qtyPrice: roundOff(Number(qty) * Number(unitPrice)) || '0' };
};

export const isStockValid = ({ qty, unitPrice }: OpeningStockEntry): boolean =>
  Number.isFinite(Number(qty)) && Number.isFinite(Number(unitPrice));

/** The stock of all branches together, with all its decimals: a steel bar of 4.74 kg is 0.00474 ton. */
export const totalQuantity = (entries: readonly { qty: Amount }[]): number =>
  round(
    entries.reduce((total, { qty }) => total + Number(qty), 0),
    6,
  );

/**
 * Removes rounding errors after a conversion, so that 2.08333333333 dozen become exactly 25 pieces again. Twelve digits
 * are more precise than any scale.
 */
const withoutDrift = (value: number): number => Number(value.toPrecision(12));

/** Converts quantities and prices to another unit. */
export const stockInUnit = <Entry extends Pick<OpeningStockEntry, 'qty' | 'unitPrice'>>(
  entries: readonly Entry[],
  from: string,
  to: string,
): Entry[] => {
  const factor = unitFactor(from, to);
  if (factor === 1) return [...entries];
  return entries.map((entry) => ({
    ...entry,
    qty: withoutDrift(Number(entry.qty) * factor),
    unitPrice: withoutDrift(Number(entry.unitPrice) / factor),
  }));
};
