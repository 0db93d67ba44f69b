import { ActionTypes } from '@/services/ActionTypes';
import type { NavigationRequest } from './router';
import type { RouteParams } from './screenParams';

const types = ActionTypes.navigation;

/*
 * All screens of the app, listed by domain, and how each of them opens. The routes of the navigators are made from
 * these lists.
 */

type Payload = Record<string, unknown>;
type Params = (payload: Payload) => RouteParams | undefined;

/** The type of the action that opens a screen, and how its payload becomes a request to the navigators. */
interface Opening<Type extends string> {
  opensWith: Type;
  toRequest: (routeName: string, payload: Payload) => NavigationRequest;
}

const payloadItself: Params = (payload) => payload;
/** The difference matters if the screen is already shown: `empty` renders it again, `none` does not. */
const none: Params = () => undefined;
const empty: Params = () => ({});
const companyNameAsTitle: Params = ({ companyName }) => ({ title: companyName });

/** Returns to the screen if it is already open, and gives it the new parameters. */
const keyed = <Type extends string>(opensWith: Type, params = payloadItself): Opening<Type> => ({
  opensWith,
  toRequest: (routeName, payload) => ({
    type: 'NAVIGATE',
    payload: { routeName, key: routeName, params: params(payload) },
  }),
});

/** Always opens a new screen. */
const pushed = <Type extends string>(opensWith: Type, params = payloadItself): Opening<Type> => ({
  opensWith,
  toRequest: (routeName, payload) => ({ type: 'NAVIGATE', payload: { routeName, params: params(payload) } }),
});

/**
 * Opens a voucher above any other that the user is working on, for example when a notification is tapped. The other one
 * is still there afterwards.
 */
const voucher = <Type extends string>(opensWith: Type): Opening<Type> => ({
  opensWith,
  toRequest: (routeName, params) => ({ type: 'NAVIGATE', payload: { routeName, isVoucher: true, params } }),
});

/**
 * Opens a separate item search for each mode. The user may be picking an item for a voucher, create it as a variant of
 * another item, and pick that other item in a second search.
 */
const itemSearch = <Type extends string>(opensWith: Type): Opening<Type> => ({
  opensWith,
  toRequest: (routeName, params) => ({
    type: 'NAVIGATE',
    payload: { routeName, key: [routeName, params.mode].join(' ').trim(), params },
  }),
});

/** Opened by the name of its route alone: `navigation.navigate('CompanyEdit', { ... })`. */
const byName = {};

/** Screens that are shown only while no company is open. */
export const signInScreens = {
  Splash: byName,
  TnCScreen: pushed(types.SHOW_TNC, none),
  OnBoardingScreen: keyed(types.SHOW_ON_BOARDING_SCREEN, empty),
  NewCompanyRegisterScreen: keyed(types.SHOW_NEW_COMPANY_REGISTER_SCREEN, none),
  RegisterCompanyPassword: keyed(types.SHOW_NEW_COMPANY_REGISTER_PASSWORD_SCREEN),
  RegisterSimilarCompanyList: keyed(
    types.SHOW_REGISTER_SIMILAR_COMPANY_LIST_SCREEN,
    ({ companyDetails, similarCompanies, password }) => ({ companyDetails, similarCompanies, password }),
  ),
  ApprovalWaitingScreen: keyed(types.SHOW_WAITING_FOR_APPROVAL_SCREEN, none),
};

/** Used both before and after a company is open: choosing a company, and signing in. */
export const sharedScreens = {
  CompanyListScreen: keyed(types.SHOW_COMPANIES_LIST, none),
  CompanyPasswordEntry: keyed(types.SHOW_COMPANY_PASSWORD_ENTRY, companyNameAsTitle),
  CompanyNewPassword: keyed(types.SHOW_CREATE_COMPANY_PASSWORD_SCREEN, companyNameAsTitle),
  SignInScreen: keyed(types.SHOW_MOBILE_SIGNIN, ({ isKnownUser, title }) => ({ isKnownUser, title })),
  VerifyScreen: keyed(types.SHOW_VERIFY_OTP, ({ title }) => ({ title })),
  UserProfileScreen: keyed(types.SHOW_USER_PROFILE_SCREEN),
  EditbankAccountDetails: byName,
  ReferAndEarn: keyed(types.SHOW_REFER_EARN_SCREEN, empty),
};

export const companyScreens = {
  AddAccountScreen: keyed(types.SHOW_ADD_ACCOUNT_SCREEN),
  BazrioScreen: keyed(types.SHOW_BAZRIO_SCREEN, empty),
  AddbankAccountDetails: keyed(types.SHOW_ADD_BANK_DETAIL_SCREEN, none),
  CompanyEdit: byName,
  CompanyDetail: keyed(types.SHOW_COMPANY_DETAIL_SCREEN, (data) => ({ data })),
  EditBranchDetails: pushed(types.SHOW_EDIT_BRANCH_SCREEN),
  FinancialYearScreen: pushed(types.SHOW_FINANCIAL_YEAR_SCREEN, none),
};

export const partyScreens = {
  PartySearchScreen: keyed(types.SHOW_PARTY_SEARCH_SCREEN),
  PartyFilterScreen: keyed(types.SHOW_PARTY_FILTER_SCREEN),
  ExclusiveDiscountDetailScreen: pushed(types.SHOW_DISCOUNT_DETAIL_SCREEN),
  ExclusiveDiscountScreen: pushed(types.SHOW_EXCLUSIVE_DISCOUNT_SCREEN),
  AddPartyScreen: pushed(types.SHOW_ADD_PARTY_SCREEN),
  AddPartyBasicDetailScreen: pushed(types.SHOW_ADD_PARTY_BASIC_DETAIL_SCREEN),
  AddSecondaryContactsScreen: pushed(types.SHOW_ADD_PARTY_SECONDARY_CONTACT_DETAIL_SCREEN),
  AddGstBillingDetailsScreen: pushed(types.SHOW_ADD_GST_BILLING_DETAIL_SCREEN),
  AddCreditDaysScreen: pushed(types.SHOW_ADD_CREDIT_DAYS_SCREEN),
  AddOpeningBalanceScreen: pushed(types.SHOW_ADD_OPENING_BALANCE_SCREEN),
  AddShippingAddressScreen: pushed(types.SHOW_ADD_PARTY_SHIPPING_ADDRESS_DETAIL_SCREEN),
  AddSalesDiscountScreen: pushed(types.SHOW_ADD_PARTY_SALES_DISCOUNT_SCREEN),
  AddBankDetailsScreen: pushed(types.SHOW_ADD_PARTY_BANK_DETAILS_SCREEN),
  AddPartyTransporterDetailScreen: pushed(types.SHOW_ADD_PARTY_TRANSPORTER_DETAILS_SCREEN),
  InternalNotesScreen: keyed(types.SHOW_INTERNAL_NOTES_SCREEN),
};

export const itemScreens = {
  InventoryItemSearch: itemSearch(types.SHOW_INVENTORY_ITEMS_SEARCH_SCREEN),
  ItemNewListFilterScreen: keyed(types.SHOW_NEW_ITEM_LIST_FILTER_SCREEN),
  ItemPrintSkuScreen: keyed(types.SHOW_ITEM_PRINT_SKU_SCREEN),
  ItemsGroupsListScreen: keyed(types.SHOW_ITEM_GROUP_LISTING_SCREEN),
  ItemsAttrValueSearchScreen: keyed(types.SHOW_ITEM_ATTRIBUTE_VALUE_LIST_SCREEN),
  ItemTagsSearchScreen: keyed(types.SHOW_ITEM_TAGS_SEARCH_SCREEN),
  ItemCreationScreen: keyed(types.SHOW_ITEM_CREATION_SCREEN),
  AdditemPricingScreen: keyed(types.SHOW_ADD_ITEM_PRICING_DETAILS_SCREEN),
  LinkPartyDetailsScreen: keyed(types.SHOW_LINK_ITEM_WITH_PARTY_SCREEN),
  ItemGroupCreationScreen: keyed(types.SHOW_ITEM_GROUP_CREATION_SCREEN),
  AddItemGroupRoundOffScreen: keyed(types.SHOW_ADD_ITEM_GROUP_ROUNDOFF_SCREEN),
  AddItemGroupRateCodeScreen: keyed(types.SHOW_ADD_ITEM_GROUP_RATE_CODE_SCREEN),
  AddItemGroupHsnScreen: keyed(types.SHOW_ADD_ITEM_GROUP_HSN_CODE_SCREEN),
  AddItemGroupAttributeScreen: keyed(types.SHOW_ADD_ITEM_GROUP_ATRRIBUTE_SCREEN),
};

export const voucherScreens = {
  Search: keyed(types.SHOW_SEARCH),
  AddVoucherDetailsScreen: keyed(types.SHOW_ADD_VOUCHER_DETAILS_SCREEN),
  PurchaseVoucherSummary: voucher(types.SHOW_PURCHASE_VOUCHERS_SUMMARY_SCREEN),
  AddShippingDetailsScreen: keyed(types.SHOW_PURCHASE_VOUCHERS_SUMMARY_SHIPPING_DETAILS_SCREEN),
  ItemsSummaryScreen: pushed(types.SHOW_VOUCHERS_ITEMS_SUMMARY_SCREEN, ({ voucherType, canEdit, branch = {} }) => ({
    voucherType,
    canEdit,
    branch,
  })),
  ItemsDetailsEditScreen: keyed(
    types.SHOW_VOUCHER_SPECIFIC_EDIT_ITEM_DETAILS,
    ({ item, fromScreen, isCreatingNewItem, voucherType, editingItem }) => ({
      selectedItem: item,
      fromScreen,
      isCreatingNewItem,
      voucherType,
      editingItem,
    }),
  ),
  ApplyAdditionalDiscountScreen: keyed(types.SHOW_APPLY_ADDITIONAL_DISCOUNT_SCREEN),
  ApplyOtherChargesScreen: keyed(types.SHOW_APPLY_OTHER_CHARGES_SCREEN),
  AddInternalNotesScreen: keyed(types.SHOW_ADD_INTERNAL_NOTES_SCREEN, ({ internalNotes, voucherType, onSave }) => ({
    notes: internalNotes,
    voucherType,
    onSave,
  })),
  TaxAnalysisScreen: keyed(types.SHOW_TAX_ANALYSIS_SCREEN),
  VoucherSummaryListingScreen: keyed(types.SHOW_VOUCHER_SUMMARY_LISTING_SCREEN),
  VoucherListFilterScreen: keyed(types.SHOW_VOUCHER_LIST_FILTER_SCREEN),
  DocumentViewer: pushed(types.SHOW_DOCUMENT_VIEWER_SCREEN),
  AppliedExclusiveDiscountDetailsScreen: pushed(types.SHOW_APPLIED_EXCLUSIVE_DISCOUNT_DETAIL_SCREEN),
  ReceiptVoucherSummary: voucher(types.SHOW_RECEIPT_VOUCHERS_SUMMARY_SCREEN),
  CreditNoteVoucherSummary: voucher(types.SHOW_CREDIT_NOTE_VOUCHERS_SUMMARY_SCREEN),
  TransactionDetailScreen: keyed(types.SHOW_TRANSACTION_DETAIL_SCREEN),
  NewAgainstVoucherScreen: keyed(types.SHOW_NEW_AGAINST_VOUCHER_SCREEN),
  AmountDueAgainstVoucherScreen: keyed(types.SHOW_AMOUNT_DUE_AGAINST_VOUCHER_SCREEN),
  AgainstVoucherSearchScreen: keyed(types.SHOW_AGAINST_VOUCHER_SEARCH_SCREEN),
  RefrenceNumberSearchScreen: keyed(types.SHOW_REFRENCE_NUMBER_SEARCH_SCREEN),
  JournalVoucherSummary: voucher(types.SHOW_JOURNAL_VOUCHERS_SUMMARY_SCREEN),
  AddJournalEntryScreen: keyed(types.SHOW_ADD_JOURNAL_ENTRY_SCREEN),
  ParticularsScreen: keyed(types.SHOW_PARTICULAR_SCREEN),
  AccountSearchScreen: keyed(types.SHOW_ACCOUNTS_SEARCH_SCREEN),
};

export const reportScreens = {
  BalanceSheetScreen: byName,
  BalanceSheetDetails: byName,
  ProfitLossScreen: byName,
  ProfitLossDetailScreen: byName,
  TimePeriodFilterScreen: byName,
  TrialBalanceScreen: byName,
  TrialGroupDetailScreen: byName,
  DayBookScreens: byName,
  AllAccountsScreen: byName,
  AccountStatementScreen: keyed(types.SHOW_ACCOUNT_STATEMENT_SCREEN),
  ReportsFilterScreen: keyed(types.SHOW_REPORT_FILTER_SCREEN),
  MonthlyBalanceSummary: byName,
  ItemStatementScreen: keyed(types.SHOW_ITEM_STATEMENT_SCREEN),
};

export const sharingScreens = {
  ShareScreen: keyed(types.SHOW_VOUCHER_SHARE_SCREEN, ({ partyId, ...others }) => ({
    businessId: partyId,
    ...others,
  })),
  CatalogueSharedHistoryScreen: keyed(types.SHOW_SHARED_CATALOG_HISTORY_SCREEN, none),
  CatalogShareScreen: keyed(types.SHOW_SHARED_CATALOG_SHARE_SCREEN),
  CatalogueItemRemoveScreen: keyed(types.SHOW_SHARED_CATALOG_REMOVE_ITEM_SCREEN),
  ContactSearchScreen: pushed(types.SHOW_CONTACT_SEARCH_SCREEN),
  CreateContactScreen: pushed(types.SHOW_CREATE_CONTACT_SCREEN),
  ShareContactScreen: pushed(types.SHOW_SHARE_CONTACT_SCREEN),
  ShareDirContactScreen: pushed(types.SHOW_DIRECTORY_SHARE_CONTACT_SCREEN),
};

export const partyAppScreens = {
  // Keyed, because this screen is the home of the party app: a second one would appear on the way back.
  PartyAppPartiesListScreen: keyed(types.SHOW_PARTYAPP_PARTIESLIST_SCREEN, none),
  PartyAppNotificationsListScreen: pushed(types.SHOW_PARTYAPP_NOTIFICATIONS_SCREEN),
  PartiesAccountDetailScreen: keyed(types.SHOW_PARTIES_ACCOUNT_DETAIL_SCREEN),
  TimeFilterScreen: keyed(types.SHOW_TIME_FILTER_SCREEN, none),
};

/** Screens whose code is loaded on its own, not with that of their domain. */
export const singleScreens = {
  PartiesListScreen: byName,
  BarcodeScannerScreen: pushed(types.SHOW_BARCODE_SCANNER_SCREEN),
};

/** Screens that nothing in the app opens yet. They work like all others, but are not examples to follow. */
export const unopenedScreens = {
  // Bank accounts are added from the side menu, once the company is open.
  RegisterCompanyBankDetails: keyed(types.SHOW_COMPANY_REGISTER_BANK_DETAILS_SCREEN),
  // Separate screens for fields that `ItemCreationScreen` and `ItemGroupCreationScreen` already contain.
  AddItemDetailsScreen: keyed(types.SHOW_ADD_ITEM_DETAILS_SCREEN),
  AddItemGroupDetailsScreen: byName,
  // A short form for creating an item from a voucher, which opens the full form instead.
  CreateItemInventoryScreen: byName,
  // The items of a group and their filter, both of which the items tab has too.
  ItemBasicDetailListScreen: keyed(types.SHOW_ITEM_LIST_SCREEN),
  ItemListFilterScreen: keyed(types.SHOW_ITEM_LIST_FILTER_SCREEN),
  ItemsCollectionListingScreen: keyed(types.SHOW_ITEM_COLLECTION_LISTING_SCREEN),
  // Enters what a receipt settles in two steps; `ParticularsScreen` does it in one.
  OnAccountScreen: keyed(types.SHOW_ON_ACCOUNT_SCREEN),
  AgainstVoucherScreen: keyed(types.SHOW_AGAINST_VOUCHER_SCREEN),
  // Searches the accounts of the reports, which open `AccountSearchScreen` instead.
  AllAccountsSearchScreen: byName,
  // Conversations about shared catalogues, which no screen lists.
  ChatConversationScreen: byName,
  ItemsSharingScreen: pushed(types.SHOW_ITEMS_SHARING_SCREEN),
  // A filter for any list. Each list has its own instead.
  FilterScreenBase: pushed(types.SHOW_FILTER_SCREEN),
  FilterListingScreen: pushed(types.SHOW_FILTER_LISTING_SCREEN),
};

export const TAB_ROUTES = ['ItemsTabScreen', 'PartiesTabScreen', 'VoucherTabScreen', 'ReportsTabScreen'] as const;

export const allScreens = {
  ...signInScreens,
  ...sharedScreens,
  ...companyScreens,
  ...partyScreens,
  ...itemScreens,
  ...voucherScreens,
  ...reportScreens,
  ...sharingScreens,
  ...partyAppScreens,
  ...singleScreens,
  ...unopenedScreens,
};

type Screens = typeof allScreens;

export type ScreenName = keyof Screens | (typeof TAB_ROUTES)[number];

type OpenedBy = {
  [Name in keyof Screens as Screens[Name] extends Opening<infer Type> ? Type : never]: Name;
};

/** The name of the screen that actions of this type open. */
export type ScreenOpenedBy<Type extends string> = Type extends keyof OpenedBy ? OpenedBy[Type] : never;
