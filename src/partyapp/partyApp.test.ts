import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import type { AccountStatementEntry } from '@/parties/types';
import { withSides } from './runningBalances';
import { readSharedLink } from './sharedLink';
import { datesOf } from './statementPeriod';

vi.mock('@/resources/environment', async (original) => ({
  ...(await original<object>()),
  DEEPLINK_URL: 'https://pavora.example/view/',
}));

test.each([
  ['https://pavora.example/view/shared-voucher/abc-1', { kind: 'shared-voucher', shareStatusId: 'abc-1' }],
  [
    'https://pavora.example/view/shared-party-statement/abc/x',
    { kind: 'shared-party-statement', shareStatusId: 'abc' },
  ],
  ['https://pavora.example/view/shared-voucher/abc?utm_source=chat', { kind: 'shared-voucher', shareStatusId: 'abc' }],
  ['https://pavora.example/view/shared-voucher/..%2Fabc', undefined],
  ['https://pavora.example/view/shared-voucher/', undefined],
  ['https://pavora.example/view/catalogue/abc', undefined],
  ['https://other.example/?https://pavora.example/view/shared-voucher/abc', undefined],
  [null, undefined],
])('the link %s is read as %j', (link, shared) => expect(readSharedLink(link)).toEqual(shared));

test('the running balance turns from debit to credit and back with the sum of the entries, to the paisa', () => {
  const entries = [
    [0, 0.3],
    [0.1, 0],
    [0.2, 0],
    [0, 0.01],
  ].map(([debit, credit]) => ({ debit, credit }) as AccountStatementEntry);
  const sides = (balance: number, isBalanceDebit: boolean) =>
    withSides(entries, { balance, isBalanceDebit, debit: 0, credit: 0 }).map((entry) => entry.isBalanceDebit);
  expect(sides(0, true)).toEqual([false, false, true, false]);
  expect(sides(1, true)).toEqual([true, true, true, true]);
  expect(sides(1, false)).toEqual([false, false, false, false]);
});

describe('the period of an account statement', () => {
  const year = { startDate: '2026-03-31T18:30:00.000Z', endDate: '2027-03-31T18:29:59.999Z' };
  beforeEach(() => {
    vi.useFakeTimers({ now: new Date('2026-12-21T04:30:00.000Z') });
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  it.each([
    ['This Year', '', '', year.startDate, year.endDate],
    ['This Month', '', '', '2026-11-30T18:30:00.000Z', '2026-12-31T18:29:59.999Z'],
    ['This Week', '', '', '2026-12-19T18:30:00.000Z', '2026-12-26T18:29:59.999Z'],
    ['Custom', '01-12-2026', '21-12-2026', '2026-11-30T18:30:00.000Z', '2026-12-21T18:29:59.999Z'],
  ])('"%s" covers whole days in India', (by, startDate, endDate, first, last) => {
    const dates = datesOf({ by, startDate, endDate }, year);
    expect([dates.startDate.slice(0, first.length), dates.endDate.slice(0, last.length)]).toEqual([first, last]);
  });
});
