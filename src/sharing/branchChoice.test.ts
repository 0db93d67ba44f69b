import { expect, test } from 'vitest';
import { toggleBranch } from './branchChoice';

const branches = [
  { id: 'b1', name: 'Primary Location' },
  { id: 'b2', name: 'Surat' },
];

test.each([
  ['ticking the last branch also ticks "All"', ['b1'], 'b2', ['all', 'b1', 'b2']],
  ['"All" ticks every branch', [], 'all', ['all', 'b1', 'b2']],
  ['"All" unticks every branch', ['all', 'b1', 'b2'], 'all', []],
  ['unticking a branch also unticks "All"', ['all', 'b1', 'b2'], 'b1', ['b2']],
])('%s', (_, ticked, tapped, expected) => {
  expect(toggleBranch(ticked, tapped, branches)).toEqual(expected);
});
