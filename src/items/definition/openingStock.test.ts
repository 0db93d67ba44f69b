import { expect, it } from 'vitest';
import type { Branch } from '@/company/types';
import { stockOfBranches } from './openingStock';

it('takes stock of a branch that was opened after that of the others had been entered', () => {
  const surat = { refBranchId: 'surat', refBranchName: 'Surat', qty: '12', unitPrice: '420', qtyPrice: 5040 };
  const branches = [{ id: 'surat', name: 'Surat' } as Branch, { id: 'mumbai', name: 'Mumbai' } as Branch];
  expect(stockOfBranches([surat], branches)).toEqual([
    surat,
    { refBranchId: 'mumbai', refBranchName: 'Mumbai', qty: '0', unitPrice: '0', qtyPrice: '0' },
  ]);
});
