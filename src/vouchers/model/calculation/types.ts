/** Both the backend and input fields can give amounts as numbers or as text. */
export type Amount = number | string;

/** A unit that contains "%" means percent, any other an amount in rupees. */
export interface DiscountSpec {
  unit: string;
  value: number;
}

/** One line of a voucher. Optional fields exist only in some lines: saved, returned or newly picked ones. */
export interface VoucherLineItem {
  id?: Amount;
  /** The item's id again. For `updateLineAmountSum`, a line without it is not part of the voucher. */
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
   * The permanent number of a line within its bill, whatever lines are added or removed. In a note, the number of the
   * billed line that it returns.
   */
  indexNo?: Amount | null;
  qty: Amount;
  availableQty?: Amount;
  unit?: string;
  price?: Amount;
  unitPrice?: Amount;
  /**
   * The user typed this price, so changed terms of the party leave it alone. Set when the terms change for the first
   * time.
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

/** A party's terms for one item group; without "%" in the unit, the value is rupees for each unit of quantity. */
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
  /** Whether the party's terms for item groups apply. */
  hasExclusiveDiscount?: boolean;
  salesDiscounts?: PartySalesDiscount[] | null;
  couponDiscount?: DiscountSpec | null;
  gstBusinessType?: string;
  /** States by name. */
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

/** An amount that the bill may be rounded to, and the adjustment that gets there. */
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
