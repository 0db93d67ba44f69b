import type { Branch } from '@/company/types';
import { roundOff } from '@/utils/roundOff';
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
