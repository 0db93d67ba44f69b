import { expect, it } from 'vitest';
import type { Branch } from '@/company/types';
import { stockOfBranches } from './openingStock';

it('uses the current names of branches, and adds branches opened after the stock was entered', () => {
  const surat = { refBranchId: 'surat', refBranchName: 'Primary', qty: '12', unitPrice: '420', qtyPrice: 5040 };
  const branches = [{ id: 'surat', name: 'Surat' } as Branch, { id: 'mumbai', name: 'Mumbai' } as Branch];
  expect(stockOfBranches([surat], branches)).toEqual([
    { ...surat, refBranchName: 'Surat' },
    { refBranchId: 'mumbai', refBranchName: 'Mumbai', qty: '0', unitPrice: '0', qtyPrice: '0' },
  ]);
});
