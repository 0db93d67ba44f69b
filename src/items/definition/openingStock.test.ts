import { expect, it } from 'vitest';
import type { Branch } from '@/company/types';
import { stockOfBranches, totalQuantity } from './openingStock';

it('uses the current names of branches, and adds branches opened after the stock was entered', () => {
  const surat = { refBranchId: 'surat', refBranchName: 'Primary', qty: '12', unitPrice: '420', qtyPrice: 5040 };
  const branches = [{ id: 'surat', name: 'Surat' } as Branch, { id: 'mumbai', name: 'Mumbai' } as Branch];
  expect(stockOfBranches([surat], branches)).toEqual([
    { ...surat, refBranchName: 'Surat' },
    { refBranchId: 'mumbai', refBranchName: 'Mumbai', qty: '0', unitPrice: '0', qtyPrice: '0' },
  ]);
});

it('adds up the stock of all branches with all its decimals', () => {
  expect(totalQuantity([{ qty: '0.00474' }])).toBe(0.00474);
  expect(totalQuantity([{ qty: 0.1 }, { qty: 0.2 }])).toBe(0.3);
});
