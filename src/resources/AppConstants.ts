import { AppStrings } from './AppStrings';
import { ALGOLIA_API_KEY, ALGOLIA_ID, ENVIRONMENT, GOOGLE_MAPS_API_KEY } from './environment';
import { menuLabels } from './menuLabels';
import { modes } from './modes';

const roundOffKey = (word: string): string => `${AppStrings.roundOff}_${word.toUpperCase()}`;

export const AppConstants = {
  BASE_URL: ENVIRONMENT.baseUrl,
  GOOGLE_MAPS_API_KEY,
  /** Used when the backend sends no complete search credentials for the company. */
  ALGOLIA_ID,
  ALGOLIA_API_KEY,
  ALGOLIA_ITEMS_INDEX_NAME: `${ENVIRONMENT.mode}_Item`,

  /**
   * Milliseconds until a press on a list row counts as a long one. An unhurried tap takes up to a fifth of a second.
   */
  LONG_PRESS_DELAY: 500,

  DISCOUNT_UNIT_PERCENT: '%',
  DISCOUNT_UNIT_CURRENCY: 'Rs',
  CREDIT: 'CREDIT',
  DEBIT: 'DEBIT',
  /** The choice in the party filter that includes all party types. */
  ALL_FILTER: 'All',

  ...modes,
  ...menuLabels,

  /** The keys are stored, the values are shown. Pickers list them in this order. */
  GST_BUSINESS_TYPES: {
    [AppStrings.regularGSTBusinessKey]: AppStrings.regularGSTBusiness,
    [AppStrings.compositionGSTBusinessKey]: AppStrings.compositionGSTBusiness,
    [AppStrings.unregisteredBusinessKey]: AppStrings.unregisteredBusiness,
  },
  GST_BUSINESS_TYPES_KEY: {
    [AppStrings.regularGSTBusiness]: AppStrings.regularGSTBusinessKey,
    [AppStrings.compositionGSTBusiness]: AppStrings.compositionGSTBusinessKey,
    [AppStrings.unregisteredBusiness]: AppStrings.unregisteredBusinessKey,
  },

  /** How the prices of an item group are rounded; a price range stores the `methodName`. */
  ROUND_OFF_FUNCTIONS: [
    { key: AppStrings.roundOff, name: AppStrings.roundOff, sign: '+/-', methodName: 'round-round' },
    { key: roundOffKey(AppStrings.ceil), name: AppStrings.roundCeil, sign: '+', methodName: 'round-ceil' },
    { key: roundOffKey(AppStrings.floor), name: AppStrings.roundFloor, sign: '-', methodName: 'round-floor' },
  ],

  /** The calculations that a rate code can apply to a price. The rate code stores the `value`. */
  ITEM_GROUP_RATE_CODE_OPERATORS: [
    { key: 'Add', name: 'Add', value: '+' },
    { key: AppStrings.minus, name: 'Minus', value: '-' },
    { key: AppStrings.mulitply, name: 'Multiply', value: '*' },
    { key: AppStrings.divide, name: 'Divide', value: '/' },
  ],

  /** The choices for the background of a catalogue label. */
  CATALOGUE_LABEL_COLORS: ['#FFFFFF', '#EB5757', '#F2994A', '#F2C94C', '#27AE60', '#2D9CDB', '#BB6BD9', '#E0E0E0'],

  /** What a shared catalogue may show; `key` is the field of its `settings`. */
  CATALOGUE_SETTINGS_LIST: [
    { name: AppStrings.unitSellWholePrice, key: AppStrings.unitSellWholePriceKey },
    { name: AppStrings.unitSellRetailPrice, key: AppStrings.unitSellRetailPriceKey },
    { name: AppStrings.variantView, key: AppStrings.variantViewKey },
    { name: AppStrings.comments, key: AppStrings.commentsKey },
    { name: AppStrings.rateCode, key: AppStrings.rateCodeKey },
  ],
};

/** The values of one group of constants: `ValueOf<'VOUCHER_DETAIL_MODE'>` is 'CREATE' | 'VIEW' | ... */
export type ValueOf<Group extends keyof typeof modes> = (typeof modes)[Group][keyof (typeof modes)[Group]];

export enum ContactType {
  GROUP = 'GROUP',
  INDIVIDUAL = 'INDIVIDUAL',
}

/** The rows that the filter screens offer. */
export enum FilterTypes {
  PARTY = 'PARTY',
  DATE = 'DATE',
  ITEM_GROUP = 'ITEM_GROUP',
  ITEM_COLLECTION = 'ITEM_COLLECTION',
}

export enum ConversationContentType {
  ITEM = 'ITEM',
  VOUCHER = 'VOUCHER',
}
