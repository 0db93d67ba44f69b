/** Both the backend and input fields can give amounts as numbers or as text. */
export type Amount = number | string;

/** A unit that contains "%" means percent, any other an amount in rupees. */
export interface DiscountSpec {
  unit: string;
  value: number;
}

/** One line of a voucher. Which optional fields it has depends on whether it is new, saved or returned. */
export interface VoucherLineItem {
  id?: Amount;
  /** Usually the same as `id`. `updateLineAmountSum` treats a line without it as no line at all. */
  itemId?: Amount;
  name?: string;
  itemName?: string;
  itemCode?: string;
  itemGroupId?: string;
  itemGroup?: { id?: string; name?: string; hsn?: string; taxPercentage?: Amount };
  skuBarcode?: string;
  itemSkuBarCode?: string;
  numericSkuBarcode?: Amount | null;
  description?: string;
  /** Position in the voucher, from 1. */
  serialNo?: Amount;
  /**
   * Identifies a line of a bill, even after other lines have been added or removed. A line of a note has the number of
   * the billed line that it returns.
   */
  indexNo?: Amount | null;
  qty: Amount;
  availableQty?: Amount;
  unit?: string;
  price?: Amount;
  unitPrice?: Amount;
  /**
   * Whether the user typed the price. Such a price stays when the party's terms change. Only set once they change for
   * the first time.
   */
  isPriceTyped?: boolean;
  /** Used if there is no unit price. */
  unitSellPrice?: Amount;
  unitPurchasePrice?: Amount;
  unitSellWholeSalePrice?: Amount;
  unitSellRetailPrice?: Amount;
  /** Percent of the gross amount, or rupees for each unit of quantity. */
  discountValue?: Amount;
  discountUnit?: string;
  hsn?: string;
  taxPercentage?: Amount;
  /** Quantity times unit price. */
  qtySellPrice?: number;
  discountAmount?: number;
  lineAmount?: number;
  lineTax?: number;
  taxAmount?: number;
  index?: number;
  lineDifference?: number;
  partyDesignCode?: string;
  rateCode?: string;
  retailMarkup?: Amount;
  wholesaleMarkup?: Amount;
  srNoByGroup?: number;
}

/** A charge on the whole voucher, before or after tax. Identified by its name. */
export interface OtherCharge {
  name: string;
  amount: Amount;
  description?: string;
  refAccountId?: string;
  accountGroupName?: string;
  creditAmount?: number;
  debitAmount?: number;
}

/**
 * What a party has agreed on for one item group. Without "%" in the unit, the discount is in rupees for each unit of
 * quantity.
 */
export interface PartySalesDiscount {
  id?: string;
  itemgroupId: string;
  itemGroupName?: string;
  discountValue: Amount;
  discountUnit: string;
  useWholesalePrice: boolean;
}

/** Values that apply to the whole voucher, apart from its charges. An absent discount counts as none. */
export interface CalculationInputs {
  additionalDiscount?: DiscountSpec | null;
  /** Whether the voucher has the party discount, which `salesDiscounts` defines for each item group. */
  hasExclusiveDiscount?: boolean;
  salesDiscounts?: PartySalesDiscount[] | null;
  couponDiscount?: DiscountSpec | null;
  gstBusinessType?: string;
  /** The name of the state, such as "Gujarat". */
  partyState?: string;
  branchState?: string;
}

/** Everything from which the totals of a voucher are calculated. */
export interface VoucherValues extends CalculationInputs {
  items?: VoucherLineItem[] | null;
  otherCharges?: OtherCharge[] | null;
  otherChargesAfterTax?: OtherCharge[] | null;
  /** The round-off that the user chose. */
  adjustments?: number | null;
}

/** A tax amount, split by the GST rule: IGST between states, CGST and SGST within one. */
export interface GstSplit {
  tax: number;
  igst: number;
  cgst: number;
  sgst: number;
}

export interface TaxBreakupRow extends GstSplit {
  hsn: string;
  taxPercentage: number;
}

export interface LineItemCalculation {
  qtySellPrice: number;
  discountAmount: number;
  lineAmount: number;
  lineTax: number;
  unitPrice?: Amount;
  unit?: string;
}

export interface DiscountBreakup {
  lineDiscountSumAmount: number;
  additionalDiscountSumAmount: number;
  exclusiveDiscountSumAmount: number;
  couponDiscountSumAmount: number;
}

/** An amount that the user can round the bill to, and the round-off that leads to it. */
export interface RoundOffCandidate {
  offset: number;
  outputValue: number;
}

export interface ChargeWeightage {
  accountName: string;
  accountId?: string;
  formulaToDisplay: string;
  priceWeightage: number;
  taxWeightage: number;
}

export interface TaxAnalysisRow {
  index: number;
  itemId?: Amount;
  itemName?: string;
  itemPrice: number;
  itemTaxAmount: number;
  otherChargesTaxBreakup: ChargeWeightage[];
  totalPriceWeightage: number;
  totalTaxWeightage: number;
}

export interface GroupDiscount {
  itemGroupId: string;
  itemGroupName: string;
  discountAppliedValue: Amount;
  discountAppliedUnit: string;
  actualAmount: number;
  discountAmount: number;
  amountAfterDiscount: number;
}

export interface ExclusiveDiscountSummary {
  summary: GroupDiscount[];
  totalDiscountAmount: number;
}

/** A row of zeros, returned while the party discount is switched off. */
export interface NoGroupDiscount extends Record<Exclude<keyof GroupDiscount, 'itemGroupId' | 'itemGroupName'>, 0> {
  itemGroupName: '';
  totalDiscountAmount: 0;
}

/** How the prices of one range are rounded. If `endValue` is not a number, the range has no upper limit. */
export interface RoundOffRange {
  startValue?: Amount;
  endValue?: Amount | null;
  precisionMultiplier?: Amount;
  roundOffMethod: string;
}
