import { roundOff } from '../../../utils/roundOff';
import { bucketKey, toBuckets } from './buckets';
import { calculateLineItem } from './calculateLineItem';
import { chargesTotal } from './chargesTotal';
import { getExclusiveDiscountSummary } from './groupDiscounts';
import { getRoundoffMultiplierValue } from './roundOffMultiplier';
import { getTaxAnalysis } from './taxAnalysis';
import { getTaxBreakUpByHsn } from './taxBreakUp';
import { addUpVoucher } from './totals';
import type {
  Amount,
  CalculationInputs,
  DiscountBreakup,
  DiscountSpec,
  ExclusiveDiscountSummary,
  NoGroupDiscount,
  OtherCharge,
  PartySalesDiscount,
  RoundOffCandidate,
  TaxAnalysisRow,
  TaxBreakupRow,
  VoucherLineItem,
  VoucherValues,
} from './types';
import { getLineItemUnitPrice } from './unitPrice';

// The calculation for callers outside the app that report one change after another. The app itself calculates a whole
// voucher at once (`totals.ts`).

/** Identifies the calculation of one voucher: its number, or "NEW" until it has one. */
export type CalculationKey = string;

/** A voucher as the caller has reported it so far. */
interface ReportedVoucher extends Pick<VoucherValues, 'otherCharges' | 'otherChargesAfterTax' | 'adjustments'> {
  items: VoucherLineItem[];
  inputs: CalculationInputs;
  /** Changed charges before tax. They affect the totals only after the next change of `items` or `inputs`. */
  newCharges?: OtherCharge[] | null;
}

const vouchers = new Map<CalculationKey, ReportedVoucher>();

const valuesOf = (key: CalculationKey): VoucherValues => {
  const { inputs, ...voucher } = vouchers.get(key) ?? {};
  return { ...inputs, ...voucher };
};

const update = (key: CalculationKey, changes: Partial<ReportedVoucher>): void => {
  const voucher = vouchers.get(key);
  if (voucher) vouchers.set(key, { ...voucher, ...changes });
};

// To change a line, callers pass its old values, and perhaps only some of them.

const idOf = ({ itemId, id }: VoucherLineItem): string => String(itemId || id || '');

const isSame = (line: VoucherLineItem, other: VoucherLineItem): boolean =>
  idOf(line) === idOf(other) &&
  bucketKey(line) === bucketKey(other) &&
  // A half-typed quantity gives NaN, which is never equal with ===.
  (['lineAmount', 'discountAmount', 'qty', 'qtySellPrice'] as const).every((figure) =>
    Object.is(Number(line[figure] ?? 0), Number(other[figure] ?? 0)),
  );

/**
 * Finds the line that the caller means, preferably by its serial number. If several lines fit, it is the last: a line
 * that is being returned may have the same serial number as an earlier one.
 */
const indexOf = (lines: VoucherLineItem[], line: VoucherLineItem): number => {
  const hasNumber = ({ serialNo }: VoucherLineItem) => Number(serialNo) === Number(line.serialNo);
  const numbered = lines.findLastIndex((each) => hasNumber(each) && isSame(each, line));
  if (numbered >= 0) return numbered;
  const same = lines.findLastIndex((each) => isSame(each, line));
  return same >= 0 ? same : lines.findLastIndex((each) => hasNumber(each) && idOf(each) === idOf(line));
};

/** If callers remove or replace a line that they never reported, this negative copy subtracts it from the totals. */
const negated = (line: VoucherLineItem): VoucherLineItem => ({
  ...line,
  lineAmount: -Number(line.lineAmount ?? 0),
  discountAmount: -Number(line.discountAmount ?? 0),
  qty: -Number(line.qty),
  qtySellPrice: -Number(line.qtySellPrice ?? 0),
});

/** Replaces the old line by the new one, or removes it if there is none. */
const replace = (lines: VoucherLineItem[], old: VoucherLineItem, ...changed: VoucherLineItem[]): VoucherLineItem[] => {
  const index = indexOf(lines, old);
  return index < 0 ? [...lines, negated(old), ...changed] : lines.toSpliced(index, 1, ...changed);
};

/** Numbers the lines from 1, as the caller's voucher does after an edit. */
const renumber = (lines: VoucherLineItem[]): VoucherLineItem[] =>
  lines.map((line, index) => ({ ...line, serialNo: index + 1 }));

/** Changes the lines and returns their new sum. Does nothing if the voucher is unknown or the line is empty. */
const changeLines = (
  key: CalculationKey,
  line: VoucherLineItem | null | undefined,
  inputs: CalculationInputs,
  change: (lines: VoucherLineItem[], line: VoucherLineItem) => VoucherLineItem[],
): number => {
  const voucher = vouchers.get(key);
  if (!voucher || !line || Object.keys(line).length === 0) return 0;
  update(key, { inputs, items: change(voucher.items, line), otherCharges: voucher.newCharges });
  return addUpVoucher(valuesOf(key)).lineAmountSum;
};

/** Values of the whole voucher that callers pass with every change of a line. */
type SentValues = [
  additionalDiscount?: DiscountSpec | null,
  hasExclusiveDiscount?: boolean,
  salesDiscounts?: PartySalesDiscount[] | null,
  couponDiscount?: DiscountSpec | null,
  otherCharges?: OtherCharge[] | null,
  partyId?: Amount | null,
  gstBusinessType?: string,
  partyState?: string,
  branchState?: string,
];

const inputsFrom = ([
  additionalDiscount,
  hasExclusiveDiscount,
  salesDiscounts,
  couponDiscount,
  ,
  ,
  gstBusinessType,
  partyState,
  branchState,
]: SentValues): CalculationInputs => ({
  additionalDiscount,
  hasExclusiveDiscount,
  salesDiscounts,
  couponDiscount,
  gstBusinessType,
  partyState,
  branchState,
});

/** Logs an error under the operation's name and rethrows it. */
const logged =
  <Arguments extends unknown[], Result>(name: string, operation: (...args: Arguments) => Result) =>
  (...args: Arguments): Result => {
    try {
      return operation(...args);
    } catch (failure) {
      console.log(`Error: ${name}${JSON.stringify(String(failure))}`);
      throw failure;
    }
  };

/** For values that are only displayed: returns the neutral result instead of throwing. */
const orElse =
  <Arguments extends unknown[], Result, Neutral>(neutral: Neutral, operation: (...args: Arguments) => Result) =>
  (...args: Arguments): Result | Neutral => {
    try {
      return operation(...args);
    } catch {
      return neutral;
    }
  };

/** Takes the place of the summary while the party discount is switched off. */
const noGroupDiscount: NoGroupDiscount = {
  itemGroupName: '',
  discountAppliedValue: 0,
  discountAppliedUnit: 0,
  actualAmount: 0,
  discountAmount: 0,
  amountAfterDiscount: 0,
  totalDiscountAmount: 0,
};

/** Makes a function that returns one of a voucher's totals. */
const figure = <Figure>(name: string, read: (totals: ReturnType<typeof addUpVoucher>) => Figure) =>
  logged(name, (key: CalculationKey): Figure => read(addUpVoucher(valuesOf(key))));

const applyValues = logged(
  'updateNPMWithValueChange',
  (key: CalculationKey, anyLine: VoucherLineItem | null | undefined, values: CalculationInputs) =>
    changeLines(key, anyLine, values, renumber),
);

/** For an unknown key, the totals are those of an empty voucher. */
export const voucherCalculation = {
  initVoucherCalculation: logged(
    'initVoucherCalculation',
    (
      key: CalculationKey,
      lines?: VoucherLineItem[] | null,
      additionalDiscount?: DiscountSpec | null,
      hasExclusiveDiscount?: boolean,
      salesDiscounts?: PartySalesDiscount[] | null,
      couponDiscount?: DiscountSpec | null,
      otherCharges?: OtherCharge[] | null,
      _partyId?: Amount | null,
      gstBusinessType?: string,
      otherChargesAfterTax?: OtherCharge[] | null,
      adjustments?: number | null,
      partyState?: string,
      branchState?: string,
    ): void => {
      console.log('Intializing Cal Ref');
      const inputs = {
        additionalDiscount,
        hasExclusiveDiscount,
        salesDiscounts,
        couponDiscount,
        gstBusinessType,
        partyState,
        branchState,
      };
      const charges = { otherCharges, newCharges: otherCharges, otherChargesAfterTax };
      vouchers.set(key, { items: lines ?? [], inputs, ...charges, adjustments });
    },
  ),

  resetVoucherCalculation: logged('resetVoucherCalculation', (key: CalculationKey): void => {
    console.log('resetVoucherCalculation', key);
    console.log('Reset Cal Ref');
    vouchers.delete(key);
  }),

  calculateLineItem: logged('calculateLineItem', calculateLineItem),

  /**
   * Replaces the old line by the new one. If the old line has no `itemId`, the new one is added; if the new line has no
   * `itemId`, the old one is removed.
   */
  updateLineAmountSum: logged(
    'updateLineAmountSum',
    (
      key: CalculationKey,
      newLine: VoucherLineItem | null | undefined,
      oldLine?: VoucherLineItem | null,
      ...values: SentValues
    ) =>
      changeLines(key, newLine, inputsFrom(values), (lines, line) => {
        if (!oldLine?.itemId) return [...lines, line];
        return line.itemId ? replace(lines, oldLine, line) : renumber(replace(lines, oldLine));
      }),
  ),

  deleteItem: logged(
    'deleteItem',
    (key: CalculationKey, oldLine: VoucherLineItem | null | undefined, ...values: SentValues) =>
      changeLines(key, oldLine, inputsFrom(values), (lines, line) => renumber(replace(lines, line))),
  ),

  /**
   * Applies changed values of the whole voucher, such as a discount. `anyLine` can be any line of the voucher and is
   * not changed, but without it nothing happens.
   */
  updateNPMWithOtherValueChange: (
    key: CalculationKey,
    anyLine: VoucherLineItem | null | undefined,
    { ...values }: CalculationInputs,
  ) => applyValues(key, anyLine, values),

  calculateOtherChargesSum: logged(
    'calculateOtherChargesSum',
    (key: CalculationKey, newCharges?: OtherCharge[] | null): number => {
      update(key, { newCharges });
      return roundOff(chargesTotal(newCharges));
    },
  ),

  calculateOtherChargesAfterTaxSum: logged(
    'calculateOtherChargesAfterTaxSum',
    (key: CalculationKey, otherChargesAfterTax?: OtherCharge[] | null): number => {
      update(key, { otherChargesAfterTax });
      return roundOff(chargesTotal(otherChargesAfterTax));
    },
  ),

  updateAdjustments: logged('updateAdjustments', (key: CalculationKey, adjustments: number): void =>
    update(key, { adjustments }),
  ),

  getBillFinalAmount: figure('getBillFinalAmount', ({ billFinalAmount }) => billFinalAmount),
  getLineAmountSum: figure('getLineAmountSum', ({ lineAmountSum }) => lineAmountSum),
  getQtySellPriceSum: figure('getQtySellPriceSum', ({ billItemsPrice }) => billItemsPrice),
  getTaxSum: figure('getTaxSum', ({ billTaxAmount }) => billTaxAmount),
  getLineDiscountSum: figure('getLineDiscountSum', ({ billDiscountAmount }) => billDiscountAmount),
  getDiscountBreakUp: figure('getDiscountBreakUp', ({ discountBreakup }): DiscountBreakup => discountBreakup),
  getRoundOffAddjustmentValues: figure(
    'getRoundOffAddjustmentValues',
    ({ roundOffValue }): RoundOffCandidate[] => roundOffValue,
  ),

  getTaxBreakUpByHsn: logged(
    'getTaxBreakUpByHsn',
    (key: CalculationKey, partyState?: string, branchState?: string): TaxBreakupRow[] =>
      getTaxBreakUpByHsn(toBuckets(valuesOf(key)), partyState, branchState),
  ),

  getTaxAnalysis: orElse(
    0,
    (
      key: CalculationKey,
      lines: VoucherLineItem[],
      charges: OtherCharge[],
      gstBusinessType: string,
    ): TaxAnalysisRow[] => getTaxAnalysis(toBuckets({ ...valuesOf(key), gstBusinessType }), lines, charges),
  ),

  getExclusiveDiscountSummary: orElse<
    [CalculationKey, PartySalesDiscount[] | null | undefined, boolean],
    ExclusiveDiscountSummary | NoGroupDiscount[],
    ExclusiveDiscountSummary
  >({ summary: [], totalDiscountAmount: 0 }, (key, salesDiscounts, hasExclusiveDiscount) =>
    hasExclusiveDiscount === true
      ? getExclusiveDiscountSummary(toBuckets({ ...valuesOf(key), salesDiscounts, hasExclusiveDiscount }))
      : [noGroupDiscount],
  ),

  getLineItemUnitPrice: orElse(0, getLineItemUnitPrice),
  getRoundoffMultiplierValue: orElse(0, getRoundoffMultiplierValue),
};
