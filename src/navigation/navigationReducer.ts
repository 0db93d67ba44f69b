import type { Action } from '@/services/state';
import { ActionTypes } from '@/services/ActionTypes';
import { initialState, isNavigationRequest, type NavigationRequest, reduceNavigation } from './router';
import { rootNavigator } from './routes';
import type { NavigationState, RouteParams } from './types';

declare module '@/services/state' {
  interface AppState {
    nav: NavigationState;
  }
}

const types = ActionTypes.navigation;

type Payload = Record<string, unknown>;
type Params = (payload: Payload) => RouteParams | undefined;

const payloadItself: Params = (payload) => payload;
/** A request without parameters leaves a screen that is up already untouched; one with an empty record does not. */
const none: Params = () => undefined;
const empty: Params = () => ({});
const companyNameAsTitle: Params = ({ companyName }) => ({ title: companyName });

/** Turns an action into the request that opens the screen; `opens` only tells the compiler which one that is. */
type Opener<Name extends string> = ((payload: Payload) => NavigationRequest) & { opens?: Name };

/** Comes back to the screen if it is open, and gives it the new parameters. */
const keyed =
  <Name extends string>(routeName: Name, params = payloadItself): Opener<Name> =>
  (payload) => ({ type: 'NAVIGATE', payload: { routeName, key: routeName, params: params(payload) } });

/** Always opens a new screen. */
const pushed =
  <Name extends string>(routeName: Name, params = payloadItself): Opener<Name> =>
  (payload) => ({ type: 'NAVIGATE', payload: { routeName, params: params(payload) } });

/** A voucher opens over whatever is being composed, as when a notification is tapped; that is still there afterwards. */
const voucher =
  <Name extends string>(routeName: Name): Opener<Name> =>
  (params) => ({ type: 'NAVIGATE', payload: { routeName, isApart: true, params } });

/** An item picked for a voucher may first have to be created, as a variant of one that is picked in turn. */
const itemSearch: Opener<'InventoryItemSearch'> = (params) => {
  const routeName = 'InventoryItemSearch';
  return { type: 'NAVIGATE', payload: { routeName, key: [routeName, params.mode].join(' ').trim(), params } };
};

const requests = {
  [types.SHOW_COMPANIES_LIST]: keyed('CompanyListScreen', none),
  [types.SHOW_HOME_SCREEN]: ((payload) =>
    payload.canPopStack ? { type: 'POP_TO_TOP' } : keyed('Home', none)(payload)) as Opener<'Home'>,

  // Sign-in and company
  [types.SHOW_TNC]: pushed('TnCScreen', none),
  [types.SHOW_ON_BOARDING_SCREEN]: keyed('OnBoardingScreen', empty),
  [types.SHOW_MOBILE_SIGNIN]: keyed('SignInScreen', ({ enableBackButton, title }) => ({ enableBackButton, title })),
  [types.SHOW_VERIFY_OTP]: keyed('VerifyScreen', ({ title }) => ({ title })),
  [types.SHOW_COMPANY_PASSWORD_ENTRY]: keyed('CompanyPasswordEntry', companyNameAsTitle),
  [types.SHOW_CREATE_COMPANY_PASSWORD_SCREEN]: keyed('CompanyNewPassword', companyNameAsTitle),
  [types.SHOW_USER_PROFILE_SCREEN]: keyed('UserProfileScreen'),
  [types.SHOW_REFER_EARN_SCREEN]: keyed('ReferAndEarn', empty),
  [types.SHOW_BAZRIO_SCREEN]: keyed('BazrioScreen', empty),
  [types.SHOW_NEW_COMPANY_REGISTER_SCREEN]: keyed('NewCompanyRegisterScreen', none),
  [types.SHOW_COMPANY_REGISTER_BANK_DETAILS_SCREEN]: keyed('RegisterCompanyBankDetails'),
  [types.SHOW_NEW_COMPANY_REGISTER_PASSWORD_SCREEN]: keyed('RegisterCompanyPassword'),
  [types.SHOW_REGISTER_SIMILAR_COMPANY_LIST_SCREEN]: keyed(
    'RegisterSimilarCompanyList',
    ({ companyDetails, similarCompanies, password }) => ({ companyDetails, similarCompanies, password }),
  ),
  [types.SHOW_WAITING_FOR_APPROVAL_SCREEN]: keyed('ApprovalWaitingScreen', none),
  [types.SHOW_COMPANY_DETAIL_SCREEN]: keyed('CompanyDetail', (data) => ({ data })),
  [types.SHOW_ADD_BANK_DETAIL_SCREEN]: keyed('AddbankAccountDetails', none),
  [types.SHOW_ADD_ACCOUNT_SCREEN]: keyed('AddAccountScreen'),
  [types.SHOW_EDIT_BRANCH_SCREEN]: pushed('EditBranchDetails'),
  [types.SHOW_FINANCIAL_YEAR_SCREEN]: pushed('FinancialYearScreen', none),

  // Parties
  [types.SHOW_PARTY_SEARCH_SCREEN]: keyed('PartySearchScreen'),
  [types.SHOW_PARTY_FILTER_SCREEN]: keyed('PartyFilterScreen'),
  [types.SHOW_INTERNAL_NOTES_SCREEN]: keyed('InternalNotesScreen'),
  [types.SHOW_EXCLUSIVE_DISCOUNT_SCREEN]: pushed('ExclusiveDiscountScreen'),
  [types.SHOW_DISCOUNT_DETAIL_SCREEN]: pushed('ExclusiveDiscountDetailScreen'),
  [types.SHOW_ADD_PARTY_SCREEN]: pushed('AddPartyScreen'),
  [types.SHOW_ADD_PARTY_BASIC_DETAIL_SCREEN]: pushed('AddPartyBasicDetailScreen'),
  [types.SHOW_ADD_PARTY_SECONDARY_CONTACT_DETAIL_SCREEN]: pushed('AddSecondaryContactsScreen'),
  [types.SHOW_ADD_GST_BILLING_DETAIL_SCREEN]: pushed('AddGstBillingDetailsScreen'),
  [types.SHOW_ADD_CREDIT_DAYS_SCREEN]: pushed('AddCreditDaysScreen'),
  [types.SHOW_ADD_OPENING_BALANCE_SCREEN]: pushed('AddOpeningBalanceScreen'),
  [types.SHOW_ADD_PARTY_SHIPPING_ADDRESS_DETAIL_SCREEN]: pushed('AddShippingAddressScreen'),
  [types.SHOW_ADD_PARTY_SALES_DISCOUNT_SCREEN]: pushed('AddSalesDiscountScreen'),
  [types.SHOW_ADD_PARTY_BANK_DETAILS_SCREEN]: pushed('AddBankDetailsScreen'),
  [types.SHOW_ADD_PARTY_TRANSPORTER_DETAILS_SCREEN]: pushed('AddPartyTransporterDetailScreen'),

  // Items
  [types.SHOW_INVENTORY_ITEMS_SEARCH_SCREEN]: itemSearch,
  [types.SHOW_ITEM_LIST_SCREEN]: keyed('ItemBasicDetailListScreen'),
  [types.SHOW_ITEM_LIST_FILTER_SCREEN]: keyed('ItemListFilterScreen'),
  [types.SHOW_NEW_ITEM_LIST_FILTER_SCREEN]: keyed('ItemNewListFilterScreen'),
  [types.SHOW_ITEM_PRINT_SKU_SCREEN]: keyed('ItemPrintSkuScreen'),

  // Sales and purchase vouchers
  [types.SHOW_SEARCH]: keyed('Search'),
  [types.SHOW_VOUCHER_SUMMARY_LISTING_SCREEN]: keyed('VoucherSummaryListingScreen'),
  [types.SHOW_VOUCHER_LIST_FILTER_SCREEN]: keyed('VoucherListFilterScreen'),
  [types.SHOW_PURCHASE_VOUCHERS_SUMMARY_SCREEN]: voucher('PurchaseVoucherSummary'),
  [types.SHOW_VOUCHERS_ITEMS_SUMMARY_SCREEN]: pushed('ItemsSummaryScreen', ({ voucherType, canEdit, branch = {} }) => ({
    voucherType,
    canEdit,
    branch,
  })),
  [types.SHOW_ADD_VOUCHER_DETAILS_SCREEN]: keyed('AddVoucherDetailsScreen'),
  [types.SHOW_PURCHASE_VOUCHERS_SUMMARY_SHIPPING_DETAILS_SCREEN]: keyed('AddShippingDetailsScreen'),
  [types.SHOW_VOUCHER_SPECIFIC_EDIT_ITEM_DETAILS]: keyed(
    'ItemsDetailsEditScreen',
    ({ item, fromScreen, isCreatingNewItem, voucherType, editingItem }) => ({
      selectedItem: item,
      fromScreen,
      isCreatingNewItem,
      voucherType,
      editingItem,
    }),
  ),
  [types.SHOW_APPLY_ADDITIONAL_DISCOUNT_SCREEN]: keyed('ApplyAdditionalDiscountScreen'),
  [types.SHOW_APPLY_OTHER_CHARGES_SCREEN]: keyed('ApplyOtherChargesScreen'),
  [types.SHOW_ADD_INTERNAL_NOTES_SCREEN]: keyed('AddInternalNotesScreen', ({ internalNotes, voucherType, onSave }) => ({
    notes: internalNotes,
    voucherType,
    onSave,
  })),
  [types.SHOW_TAX_ANALYSIS_SCREEN]: keyed('TaxAnalysisScreen'),
  [types.SHOW_DOCUMENT_VIEWER_SCREEN]: pushed('DocumentViewer'),
  [types.SHOW_APPLIED_EXCLUSIVE_DISCOUNT_DETAIL_SCREEN]: pushed('AppliedExclusiveDiscountDetailsScreen'),
  [types.SHOW_BARCODE_SCANNER_SCREEN]: pushed('BarcodeScannerScreen'),

  // Receipts, payments, notes and journals
  [types.SHOW_RECEIPT_VOUCHERS_SUMMARY_SCREEN]: voucher('ReceiptVoucherSummary'),
  [types.SHOW_CREDIT_NOTE_VOUCHERS_SUMMARY_SCREEN]: voucher('CreditNoteVoucherSummary'),
  [types.SHOW_JOURNAL_VOUCHERS_SUMMARY_SCREEN]: voucher('JournalVoucherSummary'),
  [types.SHOW_TRANSACTION_DETAIL_SCREEN]: keyed('TransactionDetailScreen'),
  [types.SHOW_ON_ACCOUNT_SCREEN]: keyed('OnAccountScreen'),
  [types.SHOW_AGAINST_VOUCHER_SCREEN]: keyed('AgainstVoucherScreen'),
  [types.SHOW_NEW_AGAINST_VOUCHER_SCREEN]: keyed('NewAgainstVoucherScreen'),
  [types.SHOW_PARTICULAR_SCREEN]: keyed('ParticularsScreen'),
  [types.SHOW_ACCOUNTS_SEARCH_SCREEN]: keyed('AccountSearchScreen'),
  [types.SHOW_AMOUNT_DUE_AGAINST_VOUCHER_SCREEN]: keyed('AmountDueAgainstVoucherScreen'),
  [types.SHOW_AGAINST_VOUCHER_SEARCH_SCREEN]: keyed('AgainstVoucherSearchScreen'),
  [types.SHOW_REFRENCE_NUMBER_SEARCH_SCREEN]: keyed('RefrenceNumberSearchScreen'),
  [types.SHOW_ADD_JOURNAL_ENTRY_SCREEN]: keyed('AddJournalEntryScreen'),

  // Reports
  [types.SHOW_REPORT_FILTER_SCREEN]: keyed('ReportsFilterScreen'),
  [types.SHOW_ACCOUNT_STATEMENT_SCREEN]: keyed('AccountStatementScreen'),
  [types.SHOW_ITEM_STATEMENT_SCREEN]: keyed('ItemStatementScreen'),

  // Items and item groups being defined
  [types.SHOW_ITEM_ATTRIBUTE_VALUE_LIST_SCREEN]: keyed('ItemsAttrValueSearchScreen'),
  [types.SHOW_ITEM_TAGS_SEARCH_SCREEN]: keyed('ItemTagsSearchScreen'),
  [types.SHOW_ITEM_GROUP_LISTING_SCREEN]: keyed('ItemsGroupsListScreen'),
  [types.SHOW_ITEM_COLLECTION_LISTING_SCREEN]: keyed('ItemsCollectionListingScreen'),
  [types.SHOW_ITEM_CREATION_SCREEN]: keyed('ItemCreationScreen'),
  [types.SHOW_ADD_ITEM_DETAILS_SCREEN]: keyed('AddItemDetailsScreen'),
  [types.SHOW_ADD_ITEM_PRICING_DETAILS_SCREEN]: keyed('AdditemPricingScreen'),
  [types.SHOW_LINK_ITEM_WITH_PARTY_SCREEN]: keyed('LinkPartyDetailsScreen'),
  [types.SHOW_ITEM_GROUP_CREATION_SCREEN]: keyed('ItemGroupCreationScreen'),
  [types.SHOW_ADD_ITEM_GROUP_ROUNDOFF_SCREEN]: keyed('AddItemGroupRoundOffScreen'),
  [types.SHOW_ADD_ITEM_GROUP_RATE_CODE_SCREEN]: keyed('AddItemGroupRateCodeScreen'),
  [types.SHOW_ADD_ITEM_GROUP_HSN_CODE_SCREEN]: keyed('AddItemGroupHsnScreen'),
  [types.SHOW_ADD_ITEM_GROUP_ATRRIBUTE_SCREEN]: keyed('AddItemGroupAttributeScreen'),

  // Sharing, the party app and the shared filters
  [types.SHOW_VOUCHER_SHARE_SCREEN]: keyed('ShareScreen', ({ partyId, ...others }) => ({
    businessId: partyId,
    ...others,
  })),
  [types.SHOW_SHARE_CONTACT_SCREEN]: pushed('ShareContactScreen'),
  [types.SHOW_DIRECTORY_SHARE_CONTACT_SCREEN]: pushed('ShareDirContactScreen'),
  [types.SHOW_CONTACT_SEARCH_SCREEN]: pushed('ContactSearchScreen'),
  [types.SHOW_CREATE_CONTACT_SCREEN]: pushed('CreateContactScreen'),
  [types.SHOW_ITEMS_SHARING_SCREEN]: pushed('ItemsSharingScreen'),
  [types.SHOW_SHARED_CATALOG_HISTORY_SCREEN]: keyed('CatalogueSharedHistoryScreen', none),
  [types.SHOW_SHARED_CATALOG_SHARE_SCREEN]: keyed('CatalogShareScreen'),
  [types.SHOW_SHARED_CATALOG_REMOVE_ITEM_SCREEN]: keyed('CatalogueItemRemoveScreen'),
  [types.SHOW_PARTIES_ACCOUNT_DETAIL_SCREEN]: keyed('PartiesAccountDetailScreen'),
  [types.SHOW_TIME_FILTER_SCREEN]: keyed('TimeFilterScreen', none),
  // The party app's home stands at this screen already: a second one would come up on the way back.
  [types.SHOW_PARTYAPP_PARTIESLIST_SCREEN]: keyed('PartyAppPartiesListScreen', none),
  [types.SHOW_PARTYAPP_NOTIFICATIONS_SCREEN]: pushed('PartyAppNotificationsListScreen'),
  [types.SHOW_FILTER_SCREEN]: pushed('FilterScreenBase'),
  [types.SHOW_FILTER_LISTING_SCREEN]: pushed('FilterListingScreen'),
};

/** The name of the screen to which actions of this type lead. */
export type ScreenOpenedBy<Type extends string> = Type extends keyof typeof requests
  ? NonNullable<(typeof requests)[Type]['opens']>
  : never;

const requestFor = (type: string): ((payload: Payload) => NavigationRequest) | undefined =>
  (requests as Record<string, Opener<string>>)[type];

const initial = initialState(rootNavigator);

/** Leaving the company from its home: nothing of it stays open, and the sign-in side shows the company list alone. */
const companyListAlone = reduceNavigation(rootNavigator, initial, {
  type: 'RESET_STACK',
  payload: { routeName: 'CompanyListScreen' },
});

export const navigationReducer = (state: NavigationState = initial, action: Action): NavigationState => {
  if (isNavigationRequest(action)) return reduceNavigation(rootNavigator, state, action);
  const request = requestFor(action.type);
  if (!request) return state;

  const payload = (action.payload ?? {}) as Payload;
  if (action.type === types.SHOW_COMPANIES_LIST && payload.fromHome) return companyListAlone;
  return reduceNavigation(rootNavigator, state, request(payload));
};
