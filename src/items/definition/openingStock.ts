import type { Branch } from '@/company/types';
import { roundOff } from '@/utils/roundOff';
import type { Amount, OpeningStockEntry } from '../types';

export const emptyStock = (branches: readonly Branch[]): OpeningStockEntry[] =>
  branches.map(({ id, name }) => ({
    refBranchId: id,
    refBranchName: name,
    qty: '0',
    unitPrice: '0',
    qtyPrice: '0',
  }));

/** The entry with its value worked out anew. */
export const withStockValue = (entry: OpeningStockEntry): OpeningStockEntry => ({
  ...entry,
  qtyPrice: roundOff(Number(entry.qty) * Number(entry.unitPrice)) || '0',
});

/** What lies in all branches together. */
export const totalQuantity = (entries: readonly { qty: Amount }[]): number =>
  entries.reduce((total, { qty }) => total + Number(qty), 0);
