import { isEqual, pick } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { roundOff } from '@/utils/roundOff';
import type { CalculationInputs, GstSplit, OtherCharge, TaxBreakupRow, VoucherLineItem } from '../calculation/types';
import { moveDiscountsToLines } from '../calculation/discountsInLines';
import { getTaxBreakOnTaxAmount } from '../calculation/gst';
import { sumOf } from '../calculation/sumOf';
import { calculateVoucher } from '../calculation/totals';
import { fitsBill } from './fitsBill';
import { countByLine } from './returnedLines';
import type { LeftOfBill, ReferenceVoucher, ReturnOfBill, ServerVoucher } from '../types';
import { applyIndexNo, mapItemsToStore } from '../mappers/mapItemsToStore';
import { getDetailsOfVoucher } from '../mappers/voucherDetails';

const discounts = ['additionalDiscount', 'couponDiscount', 'hasExclusiveDiscount', 'salesDiscounts'] as const;

/**
 * The GST registration and states that determine the GST of a bill. The bill's own tax tells whether it has GST: its
 * branch may have been registered on another phone just before the bill was saved.
 */
const gstOf = (bill: ServerVoucher) => ({
  gstBusinessType: Number(bill.billTaxAmount) ? AppStrings.regularGSTBusinessKey : '',
  partyState: bill.party?.state,
  branchState: getDetailsOfVoucher(bill).branch?.state,
});

/** The lines of a bill that a note can return, each with its share of the discounts on the whole bill. */
const toReturnable = (bill: ServerVoucher): VoucherLineItem[] => {
  const terms = pick(bill, discounts) as CalculationInputs;
  return applyIndexNo(moveDiscountsToLines(mapItemsToStore(bill.itemList), { ...terms, ...gstOf(bill) }));
};

/** Subtracts the charges that notes have already given back. Charges with the same name belong together. */
const leftOf = (charges: OtherCharge[] = [], givenBack: OtherCharge[]): OtherCharge[] => {
  const left = new Map(charges.map((charge) => [charge.name, charge]));
  for (const charge of givenBack) {
    const { amount = 0 } = left.get(charge.name) ?? {};
    left.set(charge.name, { ...charge, amount: roundOff(Number(amount) - Number(charge.amount)) });
  }
  return [...left.values()].filter(({ amount }) => Number(amount));
};

/**
 * Converts the tax of a returned amount to the kind that the bill has. An old note may have given back IGST for a bill
 * with CGST and SGST, or the reverse.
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
 * Whether the bill and the note both have GST, or both have none. A note without GST also fits a bill with GST if all
 * goods that it returns are GST-free.
 */
const bothOrNeitherHaveGst = (bill: ServerVoucher, note: ReturnOfBill): boolean => {
  if (Number(note.billTaxAmount)) return Boolean(Number(bill.billTaxAmount));
  const { itemList: items, otherCharges } = note;
  return !calculateVoucher({ items, otherCharges, ...gstOf(bill) }).billTaxAmount;
};

/**
 * Whether the note gives back the kind of GST that its bill has now: IGST, or CGST and SGST. The party or branch of the
 * bill may have been corrected since the note was saved. The states of both parties are compared with the state of the
 * bill's branch, so a note from another branch is not outdated.
 */
const hasSameGstSplit = (bill: ServerVoucher, note: ReturnOfBill): boolean => {
  const { branchState } = gstOf(bill);
  const splitFor = ({ party }: Pick<ReturnOfBill, 'party'>) =>
    getTaxBreakOnTaxAmount(Number(note.billTaxAmount), party?.state, branchState);
  return isEqual(splitFor(note), splitFor(bill));
};

/**
 * The bill that a note refers to, and what other notes have left of it. The note with `noteId` is not subtracted, so
 * that the user can edit it.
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
    billedGst: gstOf(bill),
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

/**
 * Whether all notes together give back exactly the amounts of the bill, no matter how its rebates and GST are spread
 * over them. After rounding, the last note may have no GST left to give back.
 */
const isAllGivenBack = (left: LeftOfBill) =>
  isAllReturned(left) &&
  !left.amount &&
  !left.billTaxAmount &&
  left.otherCharges.length + left.otherChargesAfterTax.length === 0;

/**
 * The numbers of the notes that have to be corrected because the bill was. Either their prices or GST differ from the
 * bill, or the bill's total has changed after all goods were returned.
 */
export const listOutdatedNotes = (bill: ServerVoucher): string[] => {
  const { returns = [] } = bill;
  if (returns.length === 0) return [];
  const { left, ...billed } = mapReferenceVoucher(bill, undefined);
  const isSettled = left && isAllGivenBack(left);
  const isCurrent = (note: ReturnOfBill) => fitsBill(note, billed) && bothOrNeitherHaveGst(bill, note);
  const outdated = returns.filter((note) => !hasSameGstSplit(bill, note) || !(isSettled || isCurrent(note)));
  const hasTotalChanged = left?.amount && isAllReturned(left);
  // A note that returned only free goods has no amounts to correct.
  const last = returns.findLast(({ billFinalAmount }) => billFinalAmount > 0);
  return (outdated.length === 0 && hasTotalChanged && last ? [last] : outdated).map(({ voucherNo }) => voucherNo);
};
