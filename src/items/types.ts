import type { ItemQuantity } from '@/vouchers/model/itemFactsApi';
import type { ProgressTracker } from '@/company/types';
import type { Party } from '@/parties/types';
import type { StoredFile } from '@/services/fileActions';
import type { CatalogueSettings } from '@/services/shares';

/** Prices and quantities arrive as numbers or as numeric strings. Convert them before calculating. */
export type Amount = number | string;

/**
 * An item of the company. Lines of vouchers have some of its fields under other names (`itemId`, `itemName`,
 * `itemSkuBarCode`). Fields that are not listed here are kept as the backend sent them.
 */
export interface InventoryItem {
  id: number;
  itemId?: number;
  name: string;
  itemName?: string;
  itemCode?: string;
  skuBarcode?: string;
  itemSkuBarCode?: string;
  /** The barcode on printed labels, by which a scan finds the item. */
  numericSkuBarcode?: number;
  itemGroupId?: string;
  itemCollectionId?: string;
  /** Whether the item has no linked vendor. Absent means false. */
  isBasicType?: boolean;
  unit?: string;
  description?: string;
  unitPurchasePrice?: Amount;
  unitSellWholeSalePrice?: Amount;
  unitSellRetailPrice?: Amount;
  exclusiveOfTax?: boolean;
  /** Whether the selling prices are calculated from markups. */
  includeMarkUp?: boolean;
  wholesaleMarkup?: Amount;
  /** Field name of the price to which the markup is added. */
  wholesaleMarkupBase?: string;
  retailMarkup?: Amount;
  retailMarkupBase?: string;
  wspAdjustment?: Amount;
  rspAdjustment?: Amount;
  /** Whether the group's round-off ranges apply to the price. */
  wspAuto?: boolean;
  rspAuto?: boolean;
  rateCode?: string;
  /** Id of the linked vendor. Empty if there is none. */
  partyId?: string;
  partyDesignCode?: string;
  /** The first picture is the thumbnail. */
  images?: ItemImage[];
  tags?: CatalogueLabel[];
  openingStock?: OpeningStockEntry[];
  /** Absent until it has been loaded. */
  currentQty?: ItemQuantity;
  eShopVisibility?: boolean;
  /**
   * Ids of the group's attributes, in order. For each of them the item has a field, named after the attribute's id,
   * with the id of the chosen value.
   */
  attributeConfig?: string[];
  /**
   * The chosen values as a list. If present, it replaces the fields described above. Entries without `value` have none
   * chosen.
   */
  itemAttributesDetails?: ItemAttributeDetail[];
  /** Id of the company. Only in results of the hosted search. */
  iCompanyId?: string;
  /**
   * Only in items that were made from voucher lines: the line's position, its permanent number in the bill, and its
   * unit price.
   */
  serialNo?: Amount;
  indexNo?: Amount | null;
  unitPrice?: Amount;
  /** The unit price after all discounts. */
  billedAt?: number;
  [field: string]: unknown;
}

export type ItemImage = StoredFile & { id?: string };

export interface OpeningStockEntry {
  refBranchId: string;
  refBranchName: string;
  qty: Amount;
  unitPrice: Amount;
  qtyPrice: Amount;
}

interface ItemAttributeDetail {
  itemAttributeId?: string;
  value?: { itemAttributeValueId: string };
}

export interface ItemPage {
  data: InventoryItem[];
  totalPages: number;
}

/**
 * The data of a new or changed item. The backend replies with an `InventoryItem`, which has two of the fields under
 * other names.
 */
export interface ItemSavePayload {
  /** Only in an update. */
  id?: number;
  isBasicType: boolean;
  name: string;
  itemCode?: string;
  itemGroupId: string;
  unit: string;
  /** Empty if the item has no vendor. */
  partyId: string;
  partyDesignCode: string;
  tags: CatalogueLabel[];
  isMarkupInclude: boolean;
  unitPurchasePrice: number;
  unitSellWholeSalePrice: number;
  unitSellRetailPrice: number;
  exclusiveOfTax: boolean;
  wholesaleMarkupBase?: string;
  wholesaleMarkup?: Amount;
  retailMarkupBase?: string;
  retailMarkup?: Amount;
  description?: string;
  openingStock: OpeningStockEntry[];
  images: ItemImage[];
  rateCode?: string;
  wspAdjustment?: Amount;
  rspAdjustment?: Amount;
  wspAuto?: boolean;
  rspAuto?: boolean;
  isMarkupSameAsItemGroup?: boolean;
  /** The id of the chosen value for each attribute of `attributeConfig`, or "null". */
  itemAttributes: string[];
  attributeConfig: string[];
  eShopVisibility: boolean;
}

/** The items that could not be deleted, because vouchers use them. All others have been deleted. */
export interface ItemDeleteResult {
  totalFailedItems: number;
  failedItems: { id: number | string; vouchers: string[] }[];
}

export interface ItemGroup {
  id: string;
  name: string;
  code: string;
  autoGenerateCode?: boolean;
  hsn: string;
  taxPercentage: number;
  description?: string;
  /** A basic group defines only HSN and tax for its items. */
  isBasicGroup?: boolean;
  itemAttributeConfig?: { attributeOrder: string[] };
  roundOff?: RoundOffRange[];
  rateCode?: RateCodeFormula;
  wholesaleMarkupBase?: string;
  wholesaleMarkup?: number;
  retailMarkupBase?: string;
  retailMarkup?: number;
  itemCount?: number;
  /** Only in the reply to an update: the progress of the job that changes the group's items. */
  progressTracker?: ProgressTracker;
}

/** How selling prices within a range are rounded. */
export interface RoundOffRange {
  startValue: number;
  /** "∞" for the last range. */
  endValue: number | string;
  precisionMultiplier: Amount;
  /** "round-round", "round-ceil" or "round-floor". */
  roundOffMethod: string;
}

/** Each selling price goes through two arithmetic steps. The separator joins the two results to one code. */
export interface RateCodeFormula {
  wsp1: string;
  wspAccumulator1: number;
  wsp2: string;
  wspAccumulator2: number;
  rsp1: string;
  rspAccumulator1: number;
  rsp2: string;
  rspAccumulator2: number;
  separator: string;
}

export interface ItemCollection {
  id: string;
  name: string;
}

export interface ItemAttribute {
  id: string;
  name: string;
  companyId?: string;
}

export interface ItemAttributeValue {
  id: string;
  itemAttributeId: string;
  name: string;
  code?: string;
  autoGenerateCode?: boolean;
  description?: string;
}

export interface CatalogueLabel {
  id: string;
  name: string;
  /** For example "#E0E0E0". */
  bgColor: string;
  description?: string;
}

export interface SkuTemplate {
  name: string;
  template: string;
}

/** The texts and the number of labels to print for each item. */
export interface SkuPrintRequest {
  items: { data: SkuLabelTexts; qty: Amount }[];
  template: string;
}

export interface SkuLabelTexts {
  description: string;
  itemCode: string;
  itemCollectionName: string;
  itemGroupName: string;
  itemId: number;
  itemName: string;
  logoUrl: string;
  numericSkuBarcode: Amount;
  rateCode: string;
  skuBarcode: string;
  vendorDesignCode: string;
}

/** The PDF of the labels: `response` is its URL, `meta` its name and media type. */
export interface SkuLabelFile {
  meta: { name: string; 'content-type': string };
  response: string;
}

/** An HSN code that item groups of the company use already. */
export interface HsnEntry {
  hsn: string;
  taxPercentage: number;
}

/** The items to share with a contact or in a public catalogue. */
export interface ItemShareRequest {
  type: 'item';
  id: number[];
  /** This field and the next two are only for catalogues. */
  iBranchId?: string;
  name?: string;
  settings?: CatalogueSettings;
}

/** The settings of the filter screen. */
export interface ItemListFilter {
  /** "all", "basic" or "advance". Empty if neither type is ticked. */
  selectedItemType?: string;
  showQty?: boolean;
  selectedParties?: Pick<Party, 'id' | 'name'>[];
  /** If absent, items of all groups are listed. */
  selectedItemGroup?: Pick<ItemGroup, 'id' | 'name'>[];
  selectCatalogueLabels?: CatalogueLabel[];
  dynamicFilterOption?: AttributeFilterOption[];
}

export interface AttributeFilterOption {
  id: string;
  title: string;
  selectedData: ItemAttributeValue[];
}

/** Quantity and value of stock that was moved or held. */
export interface StockBucket {
  qtySum: number;
  lineAmountSum: number;
  rate: number;
}

interface StockMovement {
  inwards: StockBucket;
  outwards: StockBucket;
  closingBalance: StockBucket;
}

export type StockTotals = StockMovement & { openingBalance: StockBucket };

export type ItemStatementRow = StockMovement & {
  /** The voucher's id. */
  _id?: string;
  /** The voucher's type. */
  type?: string;
  partyName: string;
  issueDate: string;
  voucherNo: string;
};

export type ItemMonthRow = StockMovement & { month: { name: string } };

/** One page of an item's stock movements. */
export interface ItemStatementPage {
  data: { statement: ItemStatementRow[]; total: StockTotals };
  totalPages: number;
}

export interface ItemMonthlyStatement {
  monthly: ItemMonthRow[];
  total: StockTotals;
}
