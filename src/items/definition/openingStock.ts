import type { Branch } from '@/company/types';
import { roundOff } from '@/utils/roundOff';
import type { Amount, OpeningStockEntry } from '../types';

/** An entry for each branch, also for those that were opened after the stock had been entered. */
export const stockOfBranches = (
  entered: readonly OpeningStockEntry[],
  branches: readonly Branch[],
): OpeningStockEntry[] => {
  const known = new Set(entered.map(({ refBranchId }) => refBranchId));
  const added = branches.filter(({ id }) => !known.has(id));
  return [
    ...entered,
    ...added.map(({ id, name }) => ({ refBranchId: id, refBranchName: name, qty: '0', unitPrice: '0', qtyPrice: '0' })),
  ];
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
