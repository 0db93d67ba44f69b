import { voucherTypes, type VoucherType } from '../voucherTypes';
import type { Customer, SampleCompany, Supplier } from './companies';

/** A voucher with items. `items` has the quantity for each item code. */
export interface Bill {
  type: VoucherType;
  party: string;
  items: Record<string, number>;
  /** Taken off the whole bill. */
  discount?: { unit: '%' | 'Rs'; value: number };
  /** Percentage taken off the first line. */
  lineDiscount?: number;
  freight?: number;
  /** Charged after tax. */
  packing?: number;
  /** Only for notes: the number of the invoice whose goods are returned. */
  returns?: string;
  isOfOtherBranch?: boolean;
  supplierInvoiceNo?: string;
  narration?: string;
}

/** A receipt or payment. It settles vouchers of a party or, without a party, is booked on an account such as "Rent". */
export interface Money {
  type: 'receipt' | 'payment';
  party?: string;
  settles?: string[];
  /** Pays about half instead of all that is due. */
  isPart?: boolean;
  account?: string;
  amount?: number;
  method: string;
  reference?: string;
  narration?: string;
}

export interface Transfer {
  type: 'journal';
  from: string;
  to: string;
  amount: number;
  narration: string;
}

export type SampleVoucher = Bill | Money | Transfer;

export interface SeasonEntry {
  daysAgo: number;
  voucher: SampleVoucher;
}

export const SEASON = 170;

/** Makes random numbers between 0 and 1. They are the same for every new data folder. */
const dice = (seed: number) => () => {
  seed = (seed * 48271) % 2147483647;
  return seed / 2147483647;
};

/** Rounds a quantity to what people usually order, such as 35 instead of 37. */
const toNeat = (quantity: number): number => {
  const step = quantity < 12 ? 1 : quantity < 60 ? 5 : quantity < 200 ? 10 : 50;
  return Math.max(1, Math.round(quantity / step) * step);
};

/**
 * Simulates some months of a shop up to today: customers buy what is in stock and pay after their usual time, stock is
 * refilled, goods are returned, rent and wages are paid.
 */
export const playSeason = ({ name, customers, suppliers, groups }: SampleCompany): SeasonEntry[] => {
  const roll = dice(name.length * 7919);
  const season: SeasonEntry[] = [];
  const counts = new Map<VoucherType, number>();
  const agenda = new Map<number, (() => void)[]>();
  const shelves = groups.flatMap(({ code: group, items }) =>
    items.map(([, code, , purchase, wholesale, , full]) => ({
      group,
      code: `${group}-${code}`,
      purchase,
      wholesale,
      full,
      left: full,
    })),
  );
  const shelvesOf = (codes: string) => shelves.filter(({ group }) => codes.split(' ').includes(group));
  let today = SEASON;

  /** Adds the voucher to the season, and returns the number that it will get. */
  const book = (voucher: SampleVoucher): string => {
    season.push({ daysAgo: today, voucher });
    const count = (counts.get(voucher.type) ?? 0) + 1;
    counts.set(voucher.type, count);
    return `${voucherTypes.find(({ value }) => value === voucher.type)!.prefix}-${count}`;
  };
  const later = (days: number, task: () => void) => {
    const day = today - Math.max(1, Math.round(days));
    agenda.set(day, [...(agenda.get(day) ?? []), task]);
  };

  const choose = (customer: Customer, most: number): Record<string, number> => {
    const offered = shelvesOf(customer.buys).filter(({ left }) => left > 1);
    const chosen = offered
      .map((shelf) => ({ shelf, order: roll() }))
      .sort((one, other) => one.order - other.order)
      .slice(0, 1 + Math.ceil(roll() * most));
    const budget = (customer.spends * (0.6 + 0.8 * roll())) / chosen.length;
    return Object.fromEntries(
      chosen.map(({ shelf }) => [shelf.code, Math.min(toNeat(budget / shelf.wholesale), Math.floor(shelf.left))]),
    );
  };
  const move = (items: Record<string, number>, sign: 1 | -1) => {
    for (const shelf of shelves) shelf.left += sign * (items[shelf.code] ?? 0);
  };

  const sell = (customer: Customer) => {
    const { name: party, isOfOtherBranch, terms, paysAfter } = customer;
    const items = choose(customer, 4);
    const [first] = Object.keys(items);
    if (!first) return;
    move(items, -1);
    const chance = roll();
    const invoice = book({
      type: 'sales',
      party,
      items,
      isOfOtherBranch,
      ...(chance < 0.2 && { discount: { unit: '%', value: 2 } }),
      ...(chance > 0.92 && { discount: { unit: 'Rs', value: 250 } }),
      ...(chance > 0.7 && chance < 0.85 && { lineDiscount: 5 }),
      ...(paysAfter > 10 && { freight: 150 + 50 * Math.round(roll() * 16) }),
      ...(chance > 0.5 && chance < 0.6 && { packing: 120 }),
    });
    if (!paysAfter) {
      book({ type: 'receipt', party, settles: [invoice], method: roll() < 0.5 ? 'UPI' : 'Cash' });
      return;
    }
    const settles = [invoice];
    // Only for invoices without a discount, because the note gives back the full price.
    if (chance > 0.2 && chance < 0.34 && !terms && items[first] > 3) {
      later(4, () => {
        const returned = { [first]: Math.ceil(items[first] / 12) };
        move(returned, 1);
        const narration = roll() < 0.5 ? 'Damaged in transit' : 'Not as ordered';
        settles.push(
          book({ type: 'credit_note', party, items: returned, returns: invoice, isOfOtherBranch, narration }),
        );
      });
    }
    const pay = (isPart: boolean) => () => {
      const method = ['NEFT', 'RTGS', 'Cheque', 'UPI'][Math.floor(roll() * 4)];
      const paid = isPart ? [invoice] : settles;
      book({ type: 'receipt', party, settles: paid, isPart, method, reference: referenceFor(method) });
    };
    const waits = Math.max(6, paysAfter * (0.8 + 0.4 * roll()));
    if (roll() < 0.25) {
      later(waits, pay(true));
      later(waits + 14, pay(false));
    } else {
      later(waits, pay(false));
    }
  };

  const referenceFor = (method: string) =>
    method === 'Cheque' ? String(100000 + Math.floor(roll() * 900000)) : `N${Math.floor(roll() * 1e10)}`;

  const restock = ({ name: party, supplies, isPaidAfter }: Supplier, type: VoucherType = 'purchase') => {
    const low = shelvesOf(supplies).filter(({ left, full }) => left < full * 0.75);
    const items = Object.fromEntries(low.map(({ code, left, full }) => [code, toNeat(full * 1.1 - left)]));
    const [first] = Object.keys(items);
    if (!first) return;
    move(items, 1);
    if (type !== 'purchase') {
      book({ type, party, items });
      return;
    }
    const initials = party.replace(/[^A-Z]/g, '');
    const supplierInvoiceNo = `${initials}/${1200 + Math.floor(roll() * 700)}`;
    const invoice = book({ type, party, items, supplierInvoiceNo, ...(roll() < 0.5 && { freight: 1450 }) });
    const settles = [invoice];
    if (roll() < 0.4) {
      later(3, () => {
        const returned = { [first]: Math.ceil(items[first] / 20) };
        move(returned, -1);
        settles.push(book({ type: 'debit_note', party, items: returned, returns: invoice, narration: 'Short supply' }));
      });
    }
    later(isPaidAfter, () => {
      book({ type: 'payment', party, settles, method: 'NEFT', reference: referenceFor('NEFT') });
    });
  };

  /** Writes an estimation or challan. Its goods leave the stock before they are invoiced. */
  const handOut = (type: VoucherType, customer: Customer, most: number, narration?: string) => {
    const items = choose(customer, most);
    move(items, -1);
    book({ type, party: customer.name, items, narration });
  };

  const payMonthly = () => {
    const bills: Record<number, [account: string, amount: number, method: string, narration: string]> = {
      27: ['Rent', 18000, 'NEFT', 'Rent of the shop'],
      24: ['Salaries', 31000, 'NEFT', 'Wages of the helpers'],
      15: ['Electricity', 3900 + 50 * Math.round(roll() * 20), 'UPI', 'Electricity bill'],
    };
    const bill = bills[today % 30];
    if (!bill) return;
    const [account, amount, method, narration] = bill;
    book({ type: 'payment', account, amount, method, narration });
  };

  book({ type: 'journal', from: 'Capital', to: 'Bank Account', amount: 600000, narration: 'Capital brought in' });
  for (; today >= 0; today -= 1) {
    for (const task of agenda.get(today) ?? []) task();
    suppliers.forEach((supplier, index) => {
      if (today % supplier.every === 5 + 3 * index) restock(supplier);
    });
    payMonthly();
    customers.forEach((customer, index) => {
      if (today % customer.every === index % customer.every) sell(customer);
    });
    const [regular, , other] = customers;
    if (today % 21 === 2) handOut('sestimation', regular, 3);
    if (today % 33 === 1) handOut('schallan', other, 2, 'On approval');
    if (today % 48 === 3) restock(suppliers[0], 'pestimation');
    if (today % 55 === 4) restock(suppliers[1], 'pchallan');
    if (today % 28 === 9) {
      book({ type: 'journal', from: 'Cash', to: 'Bank Account', amount: 6000, narration: 'Cash paid in' });
    }
  }
  return season;
};
