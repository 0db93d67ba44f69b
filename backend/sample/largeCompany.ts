import { partition } from 'es-toolkit';

import type { Database } from '../database';
import { addBranch, branchFields, listBranches } from '../resources/branches';
import { addItemGroup, itemGroupFields } from '../resources/itemGroups';
import { addItem, itemFields } from '../resources/items';
import { addParty, newParty } from '../resources/parties';
import { registerCompany, registrationFields } from '../resources/registration';
import { parse } from '../validation';
import { bookkeeping, type VoucherType, voucherTypes } from '../voucherTypes';
import type { SampleVoucher } from './season';
import { addSampleVoucher, openBooks } from './vouchers';

interface Size {
  parties: number;
  items: number;
  vouchers: number;
  /** The vouchers are spread evenly over this many years, up to today. */
  years?: number;
}

interface Invoice {
  voucherNo: string;
  party: string;
  /** The code of the invoice's first item. */
  code: string;
  /** Percentage taken off the whole invoice. */
  discount: number;
  isOfOtherBranch: boolean;
}

const YEAR = 365 * 24 * 3_600_000;

/** How many of a hundred vouchers are of each type. */
const shares: [VoucherType, number][] = [
  ['sales', 34],
  ['purchase', 15],
  ['receipt', 27],
  ['payment', 13],
  ['credit_note', 2],
  ['debit_note', 1],
  ['schallan', 2],
  ['pchallan', 1],
  ['sestimation', 3],
  ['pestimation', 1],
  ['journal', 1],
];
const types = shares.flatMap(([type, share]) => Array<VoucherType>(share).fill(type));

const places = [
  ['Surat', 'Gujarat', '395002'],
  ['Mumbai', 'Maharashtra', '400002'],
  ['Jaipur', 'Rajasthan', '302001'],
  ['Bengaluru', 'Karnataka', '560002'],
];
const firstNames = ['Kaveri', 'Jai Ambe', 'Navkar', 'Shree Ganesh', 'Lakshmi', 'Om Sai', 'Balaji', 'Annapurna'];
const trades = ['Traders', 'Garments', 'Stores', 'Fabrics', 'Emporium', 'Agencies', 'Textiles', 'Enterprises'];
const goods = ['Cotton Saree', 'Silk Saree', 'Kurta', 'Shirt', 'Suiting', 'Dupatta', 'Bedsheet', 'Towel'];

/** Makes random numbers between 0 and 1. They are the same in every run, so that measurements can be compared. */
const dice = () => {
  let state = 20_260_401;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
};

/**
 * Creates a company of the given size for performance measurements, and returns its id. All records go through the same
 * functions as the app's requests.
 */
export const addLargeCompany = (db: Database, userId: string, password: string, size: Size): string =>
  db.transaction(() => {
    const { companyId } = registerCompany(
      db,
      userId,
      parse(registrationFields, {
        password,
        companyData: { name: 'Large Company' },
        branchData: { ...branchIn(places[0]), name: 'Primary Location' },
      }),
    );
    addBranch(db, companyId, parse(branchFields, { ...branchIn(places[1]), name: 'Showroom' }));
    addParties(db, companyId, size.parties);
    addItems(db, companyId, size.items);
    addVouchers(db, companyId, userId, size);
    return companyId;
  });

const branchIn = ([city, state, pincode]: string[]) => ({
  gstBusinessType: 'regular',
  address: '12 Market Road',
  city,
  state,
  pincode,
  country: 'India',
});

const at = <Entry>(entries: readonly Entry[], index: number): Entry => entries[index % entries.length];

/** Of a hundred parties 60 are customers, the others vendors. */
const addParties = (db: Database, companyId: string, count: number) => {
  for (let index = 0; index < count; index += 1) {
    const isCustomer = index % 5 < 3;
    const name = `${at(firstNames, index)} ${at(trades, Math.floor(index / firstNames.length))} ${index + 1}`;
    const party = {
      businessData: {
        ...branchIn(at(places, index)),
        name,
        relationType: isCustomer ? 'customer' : 'vendor',
        creditDays: 30,
      },
      accountData: { balance: (index % 7) * 1000, balanceDate: '2020-04-01', isDebit: isCustomer },
      primaryContactData: { name: `Owner ${index + 1}`, phone: String(7_000_000_000 + index) },
    };
    addParty(db, companyId, parse(newParty, party));
  }
};

const addItems = (db: Database, companyId: string, count: number) => {
  const [{ id: refBranchId }] = listBranches(db, companyId);
  const groupIds = goods.map((name, index) =>
    addItemGroup(
      db,
      companyId,
      parse(itemGroupFields, { name, hsn: String(5208 + index), taxPercentage: index % 2 ? 5 : 18 }),
    ),
  );
  for (let index = 0; index < count; index += 1) {
    const price = 50 + (index % 400) * 5;
    const item = {
      name: `${at(goods, index)} ${index + 1}`,
      itemCode: `IT-${index + 1}`,
      itemGroupId: at(groupIds, index),
      isBasicType: true,
      unit: 'pcs',
      unitPurchasePrice: price,
      unitSellWholeSalePrice: price * 1.25,
      unitSellRetailPrice: price * 1.75,
      exclusiveOfTax: true,
      openingStock: [{ refBranchId, qty: 100, unitPrice: price, qtyPrice: 100 * price }],
    };
    addItem(db, companyId, parse(itemFields, item));
  }
};

const addVouchers = (db: Database, companyId: string, userId: string, { vouchers, years = 3 }: Size) => {
  const books = openBooks(db, companyId);
  const branches = listBranches(db, companyId);
  const compose = trade(books);
  const start = Date.now() - years * YEAR;
  for (let index = 1; index <= vouchers; index += 1) {
    const issueDate = new Date(start + (index / vouchers) * years * YEAR).toISOString();
    const isOfOtherBranch = index % 5 === 0;
    // `compose` chooses the branch of a note, which has to be that of its invoice.
    const voucher = { isOfOtherBranch, ...compose(isOfOtherBranch) };
    addSampleVoucher(books, userId, voucher, branches[voucher.isOfOtherBranch ? 1 : 0], issueDate);
  }
};

/** Returns a function that composes another random voucher at each call. */
const trade = ({ parties, items }: ReturnType<typeof openBooks>): ((isOfOtherBranch: boolean) => SampleVoucher) => {
  const roll = dice();
  const [customers, vendors] = partition(Object.keys(parties), (name) => parties[name].relationType === 'customer');
  const codes = Object.keys(items);
  /** Prefers the first names, because a few parties and items make up most of the business. */
  const pick = (names: string[]) => names[Math.floor(roll() ** 2 * names.length)];

  const counts = new Map<VoucherType, number>();
  /** Invoices without any payment or note so far, the oldest first. */
  const open = { sales: [] as Invoice[], purchase: [] as Invoice[] };

  return (isOfOtherBranch) => {
    const type = types[Math.floor(roll() * types.length)];
    const number = (counts.get(type) ?? 0) + 1;
    counts.set(type, number);
    const side = bookkeeping[type].accountType?.startsWith('purchase') || type === 'payment' ? 'purchase' : 'sales';
    const isMoney = type === 'receipt' || type === 'payment';

    if (type === 'journal') return { type, from: 'Bank Account', to: 'Cash', amount: 5000, narration: 'For the till' };
    const invoice = isMoney || type.endsWith('_note') ? open[side].shift() : undefined;
    if (isMoney) {
      const method = roll() < 0.4 ? 'Cash' : 'NEFT';
      return invoice
        ? { type, party: invoice.party, settles: [invoice.voucherNo], isPart: roll() < 0.1, method }
        : { type, account: 'Other Charges', amount: 500, method };
    }
    if (invoice) {
      return {
        type,
        party: invoice.party,
        items: { [invoice.code]: 1 },
        lineDiscount: invoice.discount,
        returns: invoice.voucherNo,
        isOfOtherBranch: invoice.isOfOtherBranch,
      };
    }
    const party = pick(side === 'sales' ? customers : vendors);
    const lines = Array.from({ length: 1 + Math.floor(roll() * 5) }, () => [pick(codes), 1 + Math.floor(roll() * 12)]);
    const discount = { unit: '%', value: roll() < 0.2 ? 5 : 0 } as const;
    if (type === side) {
      const { prefix } = voucherTypes.find(({ value }) => value === type)!;
      const [[code]] = lines;
      const voucherNo = `${prefix}-${number}`;
      open[side].push({ voucherNo, party, code: String(code), discount: discount.value, isOfOtherBranch });
    }
    return { type, party, items: Object.fromEntries(lines), discount, freight: roll() < 0.3 ? 150 : 0 };
  };
};
