import * as fc from 'fast-check';
import { afterAll, expect, test } from 'vitest';

import { type Reply, startBackend } from '../testing';
import { bookkeeping, type VoucherType, voucherTypes } from '../voucherTypes';
import { openShop } from './testing';

const backend = startBackend();
afterAll(backend.stop);

type Voucher = Reply['body'];
type Shop = Awaited<ReturnType<typeof openShop>>;

const often = ['sales', 'purchase', 'receipt', 'payment', 'credit_note'] as const;

const step = fc.record({
  action: fc.constantFrom('create', 'create', 'update', 'delete'),
  // Chooses these types more often, because they settle or return one another.
  type: fc.constantFrom(...voucherTypes.map(({ value }) => value), ...often, ...often),
  party: fc.nat(1),
  /** Chooses which of the existing vouchers is changed, settled or returned. */
  pick: fc.nat(1000),
  paise: fc.integer({ min: 1, max: 500_000 }),
  /** The percentage of each due amount that a receipt or payment settles. Above 100 it has to be refused. */
  percent: fc.integer({ min: 0, max: 120 }),
});
type Step = typeof step extends fc.Arbitrary<infer Value> ? Value : never;

const paise = (rupees: number) => Math.round(rupees * 100);
const sum = <Entry>(entries: Entry[], amountOf: (entry: Entry) => number) =>
  entries.reduce((total, entry) => total + paise(amountOf(entry)), 0);
const familyOf = ({ type }: Voucher) => bookkeeping[type as VoucherType].family;
const settlementsOf = (vouchers: Voucher[], id: string) =>
  vouchers.flatMap(({ voucherList = [] }) => voucherList).filter(({ refVoucherId }) => refVoucherId === id);

const readBooks = async ({ company }: Shop, ids: string[]) => ({
  vouchers: (await company('GET', `~/vouchers/selected/page/1?voucherIds=${ids.join()}`)).body.data as Voucher[],
  accounts: (await company('GET', '~/accounts')).body as Voucher[],
  types: (await company('GET', '~/vouchers/types?startDate=2026-04-01&endDate=2027-03-31')).body as Voucher[],
});
type Books = Awaited<ReturnType<typeof readBooks>>;

const expectSoundBooks = ({ vouchers, accounts, types }: Books) => {
  expect(sum(accounts, ({ debitAmount }) => debitAmount)).toBe(sum(accounts, ({ creditAmount }) => creditAmount));
  expect(types.reduce((total, { count }) => total + count, 0)).toBe(vouchers.length);
  for (const { transactions, voucherNo } of vouchers) {
    const [debits, credits] = ['debitAmount', 'creditAmount'].map((side) =>
      sum(transactions, (leg: Voucher) => leg[side]),
    );
    expect(debits, voucherNo).toBe(credits);
  }
  for (const voucher of vouchers.filter((candidate) => familyOf(candidate) === 'items')) {
    const paid = sum(settlementsOf(vouchers, voucher.id), ({ amount }) => amount);
    const due = paise(voucher.billFinalAmount) - paid;
    expect([paise(voucher.paidAmount), paise(voucher.dueAmount), voucher.status], voucher.voucherNo).toEqual([
      paid,
      due,
      due ? 'unpaid' : 'paid',
    ]);
  }
  // The balance of a party equals what is due on its open vouchers, apart from money on account.
  for (const account of accounts.filter(({ businessId }) => businessId)) {
    const open = vouchers.filter(({ party }) => party?.refId === account.businessId);
    const onAccount = vouchers.flatMap(({ type, accountList = [] }) =>
      accountList
        .filter((line: Voucher) => line.refAccountId === account.id && line.adjustmentMethod === 'onAccount')
        .map(({ amount }: Voucher) => (type === 'payment' ? amount : -amount)),
    );
    expect(paise(account.debitAmount) - paise(account.creditAmount), account.name).toBe(
      sum(open, ({ isDebit, dueAmount }) => (isDebit ? dueAmount : -dueAmount)) + sum(onAccount, Number),
    );
  }
};

/** Composes a voucher of the given type, and works out whether the backend has to refuse it. */
const compose = (shop: Shop, vouchers: Voucher[], type: VoucherType, chosen: Step, saved?: Voucher) => {
  const party = shop.parties[chosen.party];
  const rupees = chosen.paise / 100;
  const at = (candidates: Voucher[]) => candidates[chosen.pick % candidates.length];

  if (type === 'journal') {
    const isUnbalanced = chosen.percent > 100;
    const accountList = [
      { refAccountId: shop.accounts.cash.id, debitAmount: isUnbalanced ? rupees + 0.01 : rupees },
      { refAccountId: shop.accounts.bank.id, creditAmount: rupees },
    ];
    return { body: { issueDate: '2026-05-04', accountList }, isRefused: isUnbalanced };
  }

  if (type === 'receipt' || type === 'payment') {
    const open = vouchers.filter(
      (voucher) => voucher.party?.refId === party.id && bookkeeping[voucher.type as VoucherType].canBeSettled,
    );
    const settled = [...new Set([at(open), open[0]])].filter(Boolean).map((voucher) => {
      const given = saved ? sum(settlementsOf([saved], voucher.id), ({ amount }) => amount) : 0;
      const available = paise(voucher.dueAmount) + given;
      return { voucher, available, amount: Math.round((available * chosen.percent) / 100) / 100 };
    });
    const takesIn = type === 'receipt';
    const net = sum(settled, ({ voucher, amount }) => (voucher.isDebit === takesIn ? amount : -amount)) / 100;
    return {
      body: shop.money(party, settled, net, rupees),
      isRefused: paise(net + rupees) < 0 || settled.some(({ amount, available }) => paise(amount) > available),
    };
  }

  const isNote = type.endsWith('_note');
  const invoices = vouchers.filter((voucher) => voucher.type === (type === 'credit_note' ? 'sales' : 'purchase'));
  const invoice = isNote ? at(invoices) : undefined;
  const body = { ...shop.bill(rupees, party), refVoucherId: invoice?.id };
  const changesParty = saved && saved.party.refId !== party.id && isReferredTo(vouchers, saved.id);
  const isBelowPaid = saved && paise(body.billFinalAmount) < paise(saved.paidAmount);
  const isOfAnother = invoice && invoice.party.refId !== party.id;
  // All bills and notes are for the same two pieces, so a bill can have only one note.
  const isReturned = vouchers.some(
    ({ id, refVoucherId }) => id !== saved?.id && invoice && refVoucherId === invoice.id,
  );
  // Rounding may make notes exceed their bill by up to a rupee.
  const isTooMuch = (notes: Voucher[], bill?: Voucher) =>
    bill && sum(notes, ({ billFinalAmount }) => billFinalAmount) > paise(bill.billFinalAmount) + 100;
  const givesTooMuch = isTooMuch([body], invoice);
  const isBelowGiven = isTooMuch(saved ? vouchers.filter(({ refVoucherId }) => refVoucherId === saved.id) : [], body);
  return {
    body,
    isRefused: Boolean(changesParty || isBelowPaid || isOfAnother || isReturned || givesTooMuch || isBelowGiven),
  };
};

const isReferredTo = (vouchers: Voucher[], id: string) =>
  settlementsOf(vouchers, id).length > 0 || vouchers.some(({ refVoucherId }) => refVoucherId === id);

test(
  'books stay balanced, dues follow settlements, and a refused write leaves no trace',
  { timeout: 200_000 },
  async () => {
    const outcomes = { accepted: 0, refused: 0 };
    await fc.assert(
      fc.asyncProperty(fc.array(step, { minLength: 1, maxLength: 40, size: 'max' }), async (steps) => {
        const shop = await openShop(backend);
        let ids: string[] = [];
        let books = await readBooks(shop, ids);
        for (const chosen of steps) {
          const { vouchers } = books;
          const saved = chosen.action === 'create' ? undefined : vouchers[chosen.pick % vouchers.length];
          let reply: Reply;
          let isRefused: boolean;
          if (saved && chosen.action === 'delete') {
            isRefused = isReferredTo(vouchers, saved.id);
            reply = await shop.company('DELETE', `~/vouchers/${saved.id}`);
            if (!isRefused) ids = ids.filter((id) => id !== saved.id);
          } else {
            const type = saved?.type ?? chosen.type;
            const composed = compose(shop, vouchers, type, chosen, saved);
            isRefused = composed.isRefused;
            const { path, segment } = voucherTypes.find(({ value }) => value === type)!;
            reply = saved
              ? await shop.company(
                  'PUT',
                  `~/i-branches/${shop.branchId}/vouchers/${saved.id}/${segment}`,
                  composed.body,
                )
              : await shop.save(path, composed.body);
            if (!saved && !isRefused) ids = [...ids, reply.body.id];
          }

          expect([reply.status, reply.body.error?.message]).toEqual(
            isRefused ? [422, expect.stringMatching(/^[A-Z].+ /)] : [200, undefined],
          );
          const after = await readBooks(shop, ids);
          if (isRefused) expect(after).toEqual(books);
          else expectSoundBooks(after);
          outcomes[isRefused ? 'refused' : 'accepted'] += 1;
          books = after;
        }
      }),
      // Leaves time to find the shortest failing case, and to finish all runs on a busy machine.
      { numRuns: 20, seed: 20260401, interruptAfterTimeLimit: 180_000, markInterruptAsFailure: true },
    );
    expect(outcomes.accepted).toBeGreaterThan(200);
    expect(outcomes.refused).toBeGreaterThan(10);
  },
);
