// By its place, not by the app's short name: the engine runs in bare Node, where nobody knows that name.
import { roundOff } from '../../../utils/roundOff';
import { calculateLineItem } from './calculateLineItem';
import { CalculationRef } from './CalculationRef';
import { chargesTotal } from './chargesTotal';
import { getExclusiveDiscountSummary } from './groupDiscounts';
import { linesForReturn } from './linesForReturn';
import { hasReference, removeReference, setReference, withReference } from './references';
import { roundOffCandidates } from './roundOffCandidates';
import { getRoundoffMultiplierValue } from './roundOffMultiplier';
import { getTaxAnalysis } from './taxAnalysis';
import { getTaxBreakUpByHsn } from './taxBreakUp';
import type {
  Amount,
  CalculationInputs,
  CalculationKey,
  DiscountBreakup,
  DiscountSpec,
  ExclusiveDiscountSummary,
  OtherCharge,
  PartySalesDiscount,
  RoundOffCandidate,
  TaxAnalysisRow,
  TaxBreakupRow,
  VoucherLineItem,
} from './types';
import { getLineItemUnitPrice } from './unitPrice';

/** The values of the whole voucher that go with every change of a line. */
type VoucherValues = [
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
]: VoucherValues): CalculationInputs => ({
  additionalDiscount,
  hasExclusiveDiscount,
  salesDiscounts,
  couponDiscount,
  gstBusinessType,
  partyState,
  branchState,
});

/** Logs a failure under the operation's name and passes it on to the caller. */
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

/** For what screens only show: a failure gives the neutral result. */
const orElse =
  <Arguments extends unknown[], Result, Neutral>(neutral: Neutral, operation: (...args: Arguments) => Result) =>
  (...args: Arguments): Result | Neutral => {
    try {
      return operation(...args);
    } catch {
      return neutral;
    }
  };

const noDiscounts: DiscountBreakup = {
  lineDiscountSumAmount: 0,
  additionalDiscountSumAmount: 0,
  exclusiveDiscountSumAmount: 0,
  couponDiscountSumAmount: 0,
};

const noGroupDiscounts: ExclusiveDiscountSummary = { summary: [], totalDiscountAmount: 0 };

/** Reads one figure, to the paisa. What is no number counts 0. */
const figure = (name: string, read: (calculation: CalculationRef) => number) =>
  logged(name, (key: CalculationKey) => withReference(key, 0, (calculation) => roundOff(read(calculation)) || 0));

/** Changes the lines, unless the line is empty, and gives their new sum. */
const changeLines = (
  key: CalculationKey,
  line: VoucherLineItem | null | undefined,
  change: (calculation: CalculationRef, line: VoucherLineItem) => void,
): number =>
  withReference(key, 0, (calculation) => {
    if (!line || Object.keys(line).length === 0) return 0;
    change(calculation, line);
    return roundOff(calculation.lineAmountSum);
  });

const applyValues = logged(
  'updateNPMWithValueChange',
  (key: CalculationKey, anyLine: VoucherLineItem | null | undefined, values: CalculationInputs) =>
    changeLines(key, anyLine, (calculation) => calculation.applyInputs(values)),
);

/**
 * The way to the calculation of a voucher being composed. The voucher's draft brings it in step after every change, so
 * that a screen has to feed it only what is not in the draft yet, such as a line that is still being typed. A key without
 * a calculation has the figures of an empty voucher.
 */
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
      const calculation = new CalculationRef();
      calculation.otherChargesSum = roundOff(chargesTotal(otherCharges));
      calculation.otherChargesAfterTaxSum = chargesTotal(otherChargesAfterTax);
      calculation.adjustments = adjustments ?? 0;
      const inputs = {
        additionalDiscount,
        hasExclusiveDiscount,
        salesDiscounts,
        couponDiscount,
        gstBusinessType,
        partyState,
        branchState,
      };
      for (const line of lines ?? []) calculation.addItem(line, inputs);
      setReference(key, calculation);
    },
  ),

  resetVoucherCalculation: logged('resetVoucherCalculation', (key: CalculationKey): void => {
    console.log('resetVoucherCalculation', key);
    console.log('Reset Cal Ref');
    removeReference(key);
  }),

  hasCalculation: hasReference,

  /**
   * Brings the calculation in step with the voucher, whatever it was fed or not fed before. Lines have to be records that
   * nobody changes: those that it knows cost nothing.
   */
  follow: logged('follow', (key: CalculationKey, lines: readonly VoucherLineItem[], values: CalculationInputs): void =>
    withReference(key, undefined, (calculation) => calculation.follow(lines, values)),
  ),

  calculateLineItem: logged('calculateLineItem', calculateLineItem),
  linesForReturn: logged('linesForReturn', linesForReturn),

  /**
   * Puts the new line in the place of the old one. An old line without `itemId` is not counted yet, so that the new one
   * is added; a new line without `itemId` only takes the old one out.
   */
  updateLineAmountSum: logged(
    'updateLineAmountSum',
    (
      key: CalculationKey,
      newLine: VoucherLineItem | null | undefined,
      oldLine?: VoucherLineItem | null,
      ...values: VoucherValues
    ) =>
      changeLines(key, newLine, (calculation, line) => {
        const inputs = inputsFrom(values);
        if (!oldLine?.itemId) calculation.addItem(line, inputs);
        else if (line.itemId) calculation.updateItem(line, oldLine, inputs);
        else calculation.deleteItem(oldLine, inputs);
      }),
  ),

  deleteItem: logged(
    'deleteItem',
    (key: CalculationKey, oldLine: VoucherLineItem | null | undefined, ...values: VoucherValues) =>
      changeLines(key, oldLine, (calculation, line) => calculation.deleteItem(line, inputsFrom(values))),
  ),

  /** Takes over changed values of the whole voucher. The line, any of the voucher's, stays as it is. */
  updateNPMWithOtherValueChange: (
    key: CalculationKey,
    anyLine: VoucherLineItem | null | undefined,
    { ...values }: CalculationInputs,
  ) => applyValues(key, anyLine, values),

  calculateOtherChargesSum: logged(
    'calculateOtherChargesSum',
    (key: CalculationKey, charges?: OtherCharge[] | null): number => {
      const total = roundOff(chargesTotal(charges));
      return withReference(key, total, (calculation) => (calculation.otherChargesSum = total));
    },
  ),

  calculateOtherChargesAfterTaxSum: logged(
    'calculateOtherChargesAfterTaxSum',
    (key: CalculationKey, charges?: OtherCharge[] | null): number => {
      const total = chargesTotal(charges);
      return roundOff(withReference(key, total, (calculation) => (calculation.otherChargesAfterTaxSum = total)));
    },
  ),

  updateAdjustments: logged('updateAdjustments', (key: CalculationKey, amount: number): void =>
    withReference(key, undefined, (calculation) => {
      calculation.adjustments = amount;
    }),
  ),

  getBillFinalAmount: figure(
    'getBillFinalAmount',
    (calculation) => calculation.amountBeforeAdjustments + calculation.adjustments,
  ),
  getLineAmountSum: figure('getLineAmountSum', (calculation) => calculation.lineAmountSum),
  getQtySellPriceSum: figure('getQtySellPriceSum', (calculation) => calculation.qtySellPriceSum),
  getTaxSum: figure('getTaxSum', (calculation) => calculation.sum(({ taxAmount }) => taxAmount)),
  /** All discounts together, those of the lines included. */
  getLineDiscountSum: figure('getLineDiscountSum', (calculation) =>
    calculation.sum(({ totalDiscount }) => totalDiscount),
  ),

  getDiscountBreakUp: logged('getDiscountBreakUp', (key: CalculationKey): DiscountBreakup =>
    withReference(key, noDiscounts, (calculation) => ({
      lineDiscountSumAmount: calculation.sum(({ lineDiscount }) => lineDiscount),
      additionalDiscountSumAmount: calculation.sum(({ additionalDiscount }) => additionalDiscount),
      exclusiveDiscountSumAmount: calculation.sum(({ exclusiveDiscountAmount }) => exclusiveDiscountAmount),
      couponDiscountSumAmount: calculation.sum(({ couponDiscountAmount }) => couponDiscountAmount),
    })),
  ),

  getTaxBreakUpByHsn: logged(
    'getTaxBreakUpByHsn',
    (key: CalculationKey, partyState?: string, branchState?: string): TaxBreakupRow[] =>
      withReference(key, [], (calculation) => getTaxBreakUpByHsn(calculation, partyState, branchState)),
  ),

  getRoundOffAddjustmentValues: logged('getRoundOffAddjustmentValues', (key: CalculationKey): RoundOffCandidate[] =>
    withReference(key, [], (calculation) => roundOffCandidates(calculation.amountBeforeAdjustments)),
  ),

  getTaxAnalysis: orElse(
    0,
    (key: CalculationKey, lines: VoucherLineItem[], charges: OtherCharge[], gstBusinessType: string) =>
      withReference<TaxAnalysisRow[] | 0>(key, 0, (calculation) =>
        getTaxAnalysis(calculation, lines, charges, gstBusinessType),
      ),
  ),

  getExclusiveDiscountSummary: orElse(
    noGroupDiscounts,
    (key: CalculationKey, salesDiscounts: PartySalesDiscount[] | null | undefined, hasExclusiveDiscount: boolean) =>
      withReference(key, noGroupDiscounts, (calculation) =>
        getExclusiveDiscountSummary(calculation, salesDiscounts, hasExclusiveDiscount),
      ),
  ),

  getLineItemUnitPrice: orElse(0, getLineItemUnitPrice),
  getRoundoffMultiplierValue: orElse(0, getRoundoffMultiplierValue),
};
