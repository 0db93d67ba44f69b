import { isEqual, pick } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import type { CalculationInputs, GstSplit, OtherCharge, TaxBreakupRow, VoucherLineItem } from '../calculation/types';
import { moveDiscountsToLines } from '../calculation/discountsInLines';
import { sumOf } from '../calculation/sumOf';
import { calculateVoucher } from '../calculation/totals';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import { fitsBill } from './fitsBill';
import { countByLine } from './returnedLines';
import type { LeftOfBill, ReferenceVoucher, ReturnOfBill, ServerVoucher } from '../types';
import { applyIndexNo, mapItemsToStore } from '../mappers/mapItemsToStore';
import { getDetailsOfVoucher } from '../mappers/voucherDetails';

const discounts = ['additionalDiscount', 'couponDiscount', 'hasExclusiveDiscount', 'salesDiscounts'] as const;

/** The GST registration and the states that decide about the GST of a bill, as if `party` had been billed. */
const gstOf = (bill: ServerVoucher, party = bill.party) => {
  const voucherDetails = getDetailsOfVoucher(bill);
  return {
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType: bill.type, voucherDetails, party }),
    partyState: party?.state,
    branchState: voucherDetails.branch?.state,
  };
};

/** The lines of a bill that a note can return, each with its share of the discounts on the whole bill. */
const toReturnable = (bill: ServerVoucher): VoucherLineItem[] => {
  const terms = pick(bill, discounts) as CalculationInputs;
  return applyIndexNo(moveDiscountsToLines(mapItemsToStore(bill.itemList), { ...terms, ...gstOf(bill) }));
};

/** What is left of the charges. They are matched by name. */
const leftOf = (charges: OtherCharge[] = [], givenBack: OtherCharge[]): OtherCharge[] => {
  const left = new Map(charges.map((charge) => [charge.name, charge]));
  for (const charge of givenBack) {
    const { amount = 0 } = left.get(charge.name) ?? {};
    left.set(charge.name, { ...charge, amount: roundOff(Number(amount) - Number(charge.amount)) });
  }
  return [...left.values()].filter(({ amount }) => Number(amount));
};

/**
 * An old note may have given back IGST for a bill with CGST and SGST, or the reverse. Converts its tax to the kind that
 * the bill has.
 */
const convertTaxSplit = ({ igst }: GstSplit, returned: GstSplit): GstSplit => {
  const { tax } = returned;
  if (Boolean(igst) === Boolean(returned.igst)) return returned;
  const half = roundOff(tax / 2);
  return igst ? { tax, igst: tax, cgst: 0, sgst: 0 } : { tax, igst: 0, cgst: half, sgst: roundOff(tax - half) };
};

const leftOfTax = (tax: TaxBreakupRow[] = [], givenBack: TaxBreakupRow[]): TaxBreakupRow[] =>
  tax
    .map((row) => {
      const ofHsn = givenBack.filter(({ hsn }) => hsn === row.hsn).map((returned) => convertTaxSplit(row, returned));
      const left = (part: keyof GstSplit) => roundOff(row[part] - sumOf(ofHsn, (returned) => returned[part]));
      return { ...row, tax: left('tax'), igst: left('igst'), cgst: left('cgst'), sgst: left('sgst') };
    })
    .filter((row) => row.tax);

/**
 * The totals of a note's goods: first with the GST for the party in the note, then with that for the party in the bill
 * now.
 */
const calculateWithBothGsts = (bill: ServerVoucher, { party, itemList: items }: ReturnOfBill) =>
  [gstOf(bill, party), gstOf(bill)].map((gst) => calculateVoucher({ items, ...gst }));

/**
 * Whether a note gives back the GST that its bill has now. The party's GST registration or state may have been
 * corrected in the bill since. A note from a branch in another state is not called outdated for that.
 */
const hasSameGst = (bill: ServerVoucher, note: ReturnOfBill): boolean => {
  const [given, due] = calculateWithBothGsts(bill, note);
  return isEqual(given.tax, due.tax);
};

/** Whether both have GST, or neither. Another state only changes how the GST is split. */
const bothOrNeitherHaveGst = (bill: ServerVoucher, note: ReturnOfBill): boolean => {
  const [given, due] = calculateWithBothGsts(bill, note);
  return Boolean(given.billTaxAmount) === Boolean(due.billTaxAmount);
};

/**
 * The bill that a note refers to, and what is left of it. What a saved note has given back itself still counts as left.
 */
export const mapReferenceVoucher = (bill: ServerVoucher, noteId: string | undefined): ReferenceVoucher => {
  const items = toReturnable(bill);
  const others = (bill.returns ?? []).filter(({ id }) => id !== noteId);
  const chargesLeft = (list: 'otherCharges' | 'otherChargesAfterTax') =>
    leftOf(
      bill[list],
      others.flatMap((note) => note[list] ?? []),
    );
  const leftOfAmount = (amount: 'billFinalAmount' | 'billTaxAmount') =>
    roundOff(Number(bill[amount] ?? 0) - sumOf(others, (note) => note[amount] ?? 0));
  return {
    ...bill,
    items,
    left: {
      amount: leftOfAmount('billFinalAmount'),
      billTaxAmount: leftOfAmount('billTaxAmount'),
      tax: leftOfTax(
        bill.tax,
        others.flatMap(({ tax = [] }) => tax),
      ),
      quantities: countByLine([
        ...items,
        ...others.flatMap(({ itemList }) => itemList.map((line) => ({ ...line, qty: -Number(line.qty) }))),
      ]),
      otherCharges: chargesLeft('otherCharges'),
      otherChargesAfterTax: chargesLeft('otherChargesAfterTax'),
      hasOutdatedNotes: !others.every((note) => fitsBill(note, { ...bill, items }) && bothOrNeitherHaveGst(bill, note)),
    },
  };
};

const isAllReturned = ({ quantities }: LeftOfBill) => Object.values(quantities).every((quantity) => quantity <= 0);

/** Whether the notes together give back exactly the bill, no matter how they share its rebates. */
const isAllGivenBack = (left: LeftOfBill) =>
  isAllReturned(left) &&
  !left.amount &&
  !left.billTaxAmount &&
  left.otherCharges.length + left.otherChargesAfterTax.length === 0;

/**
 * The numbers of the notes that no longer match a corrected bill. Either their prices or GST differ from it, or its
 * total has changed after all goods were returned.
 */
export const listOutdatedNotes = (bill: ServerVoucher): string[] => {
  const { returns = [] } = bill;
  if (returns.length === 0) return [];
  const { left, ...billed } = mapReferenceVoucher(bill, undefined);
  const isSettled = left && isAllGivenBack(left);
  const outdated = returns.filter((note) => !hasSameGst(bill, note) || !(isSettled || fitsBill(note, billed)));
  const hasTotalChanged = left?.amount && isAllReturned(left);
  // A note that only returned free goods has nothing to correct.
  const last = returns.findLast(({ billFinalAmount }) => billFinalAmount > 0);
  return (outdated.length === 0 && hasTotalChanged && last ? [last] : outdated).map(({ voucherNo }) => voucherNo);
};
