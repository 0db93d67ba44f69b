import { expect, test } from 'vitest';
import { findReturnError } from './findReturnError';

const surat = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
const referenceVoucher = { issueDate: '2026-05-02T06:30:00.000Z', iBranchId: 'b1', branch: { state: 'Gujarat' } };

test.each([
  { name: 'on the day of its bill', issueDate: '2026-05-01T18:30:00.000Z', branch: surat },
  { name: 'on the day before', issueDate: '2026-05-01T18:29:00.000Z', branch: surat, complaint: /is of 02\/05\/2026$/ },
  { name: 'at another branch in the state', branch: { ...surat, id: 'b2', state: 'GUJARAT' } },
  {
    name: 'at a branch in another state',
    branch: { ...surat, id: 'b2', state: 'Kerala' },
    complaint: /branch in Gujarat$/,
  },
  { name: 'at the same branch, which has moved', branch: { ...surat, state: 'Kerala' } },
])('a note $name', ({ issueDate = referenceVoucher.issueDate, branch, complaint }) => {
  const said = findReturnError({ referenceVoucher, voucherDetails: { issueDate, branch } });
  expect(said).toEqual(complaint && expect.stringMatching(complaint));
});
