import { AppStrings } from '@/resources/AppStrings';
import { ActionTypes } from '@/services/ActionTypes';
import type { ScreenOpenedBy } from './screenList';
import type { ParamsOf, ScreenParams } from './screenParams';

const types = ActionTypes.navigation;

/** The type that a screen has declared for this parameter. */
type Param<Screen extends string, Name extends string> = Screen extends keyof ScreenParams
  ? Name extends keyof ScreenParams[Screen]
    ? ScreenParams[Screen][Name]
    : never
  : unknown;

/** The options of an action. `Renamed` maps those that have another name in the screen's parameters. */
type OptionsOf<
  Screen extends string,
  Same extends string,
  Renamed extends Record<string, string> = Record<never, string>,
> = {
  [Name in Same]?: Param<Screen, Name>;
} & { [Name in keyof Renamed]?: Param<Screen, Renamed[Name]> };

type IsDeclared<Type extends string> = [ScreenOpenedBy<Type>] extends [never]
  ? false
  : ScreenOpenedBy<Type> extends keyof ScreenParams
    ? true
    : false;

type Optional<Fields, Name extends PropertyKey> = Omit<Fields, Name> & Partial<Pick<Fields, Name & keyof Fields>>;

/** The named fields as the screen has declared them; those with a default may be left out. */
type Options<Type extends string, Name extends string, WithDefault extends string = never> =
  IsDeclared<Type> extends true
    ? Optional<Pick<ParamsOf<ScreenOpenedBy<Type>>, Name & keyof ParamsOf<ScreenOpenedBy<Type>>>, WithDefault>
    : Partial<Record<Name, unknown>>;

/**
 * Returns a function that creates the action for opening a screen. Only the named options are passed on. A missing one
 * is passed as `undefined`, to clear the value that an open screen may still have.
 */
const withFields =
  <Type extends string, Name extends string, WithDefault extends Name = never>(
    type: Type,
    names: readonly Name[],
    defaults?: () => Record<WithDefault, unknown>,
  ) =>
  (options: Options<Type, Name, WithDefault>) => {
    const given = options as Partial<Record<Name, unknown>>;
    const absent = defaults?.() as Partial<Record<Name, unknown>> | undefined;
    const valueOf = (name: Name) => (given[name] === undefined ? absent?.[name] : given[name]);
    return { type, payload: Object.fromEntries(names.map((name) => [name, valueOf(name)])) };
  };

type Values<Type extends string, Names extends string[]> =
  IsDeclared<Type> extends true
    ? { [Position in keyof Names]: Param<ScreenOpenedBy<Type>, Names[Position]> }
    : { [Position in keyof Names]?: unknown };

/** Like `withFields`, for callers that pass the values as separate arguments. */
const withValues =
  <Type extends string, Names extends string[]>(type: Type, ...names: Names) =>
  (...values: Values<Type, Names>) => ({
    type,
    payload: Object.fromEntries(names.map((name, index) => [name, values[index]])),
  });

const bare = (type: string) => () => ({ type });

const doNothing = () => {};
const asGiven = <List>(list: List) => list;

const SETTLEMENT_SUMMARY = ['mode', 'selectedVoucherId', 'voucherType', 'voucherNo', 'sharedStatusId'] as const;

const SHARE_TARGET = ['partyId', 'accountId', 'voucherIds', 'type', 'items', 'voucherDetails', 'shareDetails'] as const;

/** The actions that open screens, one for each. Their payload becomes the screen's parameters. */
export const navigationActions = {
  // Sign-in, company and home
  showTnC: bare(types.SHOW_TNC),
  showOnBoarding: bare(types.SHOW_ON_BOARDING_SCREEN),
  showMobileSignInScreen: withFields(types.SHOW_MOBILE_SIGNIN, ['isKnownUser']),
  showVerifyOTPScreen: withFields(types.SHOW_VERIFY_OTP, ['title']),
  showReferEarnScreen: bare(types.SHOW_REFER_EARN_SCREEN),
  showCompaniesListScreen: ({ fromHome }: { fromHome?: boolean } = {}) => ({
    type: types.SHOW_COMPANIES_LIST,
    payload: { fromHome: fromHome || false },
  }),
  showCompanyPasswordScreen: ({ companyName }: { companyName: Param<'CompanyPasswordEntry', 'title'> }) => ({
    type: types.SHOW_COMPANY_PASSWORD_ENTRY,
    payload: { companyName },
  }),
  showHomeScreen: (canPopStack = false) => ({ type: types.SHOW_HOME_SCREEN, payload: { canPopStack } }),
  showNewCompanyRegisterScreen: bare(types.SHOW_NEW_COMPANY_REGISTER_SCREEN),
  showAddbankDetailScreen: bare(types.SHOW_ADD_BANK_DETAIL_SCREEN),
  showEditBankDetailScreen: withFields(types.SHOW_EDIT_BANK_DETAIL_SCREEN, ['item', 'mode']),
  showNewCompanyRegisterBankDetailsScreen: withValues(
    types.SHOW_COMPANY_REGISTER_BANK_DETAILS_SCREEN,
    'companyDetails',
    'mode',
  ),
  showNewCompanyRegisterPasswordScreen: withFields(types.SHOW_NEW_COMPANY_REGISTER_PASSWORD_SCREEN, [
    'companyDetails',
    'bankDetails',
  ]),
  showUserProfileScreen: withValues(types.SHOW_USER_PROFILE_SCREEN, 'profile'),
  showBazrioScreen: bare(types.SHOW_BAZRIO_SCREEN),
  navigateToCompanyDetails: (company: Param<'CompanyDetail', 'data'>) => ({
    type: types.SHOW_COMPANY_DETAIL_SCREEN,
    payload: company,
  }),
  showAddAccountScreen: (branch?: unknown, proposed?: Omit<ParamsOf<'AddAccountScreen'>, 'branch'>) => ({
    type: types.SHOW_ADD_ACCOUNT_SCREEN,
    payload: { branch, ...proposed },
  }),
  showEditBranchScreen: withFields(types.SHOW_EDIT_BRANCH_SCREEN, ['branch', 'selectedCompany', 'mode', 'onChanged']),
  showFinancialYearScreen: bare(types.SHOW_FINANCIAL_YEAR_SCREEN),

  // Parties
  showPartySearchScreen: ({
    onRowSelect,
    mode,
    partyList,
    relationType,
  }: Options<
    typeof types.SHOW_PARTY_SEARCH_SCREEN,
    'onRowSelect' | 'mode' | 'partyList' | 'relationType',
    'mode' | 'partyList'
  >) => ({
    type: types.SHOW_PARTY_SEARCH_SCREEN,
    payload: { onRowSelect, mode: mode || AppStrings.single, partyList: partyList || [], relationType },
  }),
  showPartyFilterScreen: withFields(types.SHOW_PARTY_FILTER_SCREEN, ['postFilterAction']),
  showInternalNotes: withFields(types.SHOW_INTERNAL_NOTES_SCREEN, ['partyId']),
  showExclusiveDiscountScreen: withFields(types.SHOW_EXCLUSIVE_DISCOUNT_SCREEN, ['party', 'canEdit']),
  showDiscountDetailScreen: withFields(types.SHOW_DISCOUNT_DETAIL_SCREEN, ['salesDicounts', 'party']),
  showAddNewPartyScreen: withFields(types.SHOW_ADD_PARTY_SCREEN, ['onSuccessAddNewParty', 'mode']),
  showAddPartyBasicDetails: ({
    title,
    mode,
    businessName,
    relationType,
    onSuccessCreation = doNothing,
  }: OptionsOf<
    'AddPartyBasicDetailScreen',
    'mode' | 'businessName' | 'relationType' | 'onSuccessCreation',
    { title: 'headerTitle' }
  >) => ({
    type: types.SHOW_ADD_PARTY_BASIC_DETAIL_SCREEN,
    payload: { headerTitle: title, mode, businessName, relationType, onSuccessCreation },
  }),
  showAddGstBillingDetails: withFields(types.SHOW_ADD_GST_BILLING_DETAIL_SCREEN, ['mode', 'onSaved']),
  showAddCreditDays: withFields(types.SHOW_ADD_CREDIT_DAYS_SCREEN, ['mode']),
  showAddOpeningBalance: withFields(types.SHOW_ADD_OPENING_BALANCE_SCREEN, ['mode']),
  showAddPartySecondaryContact: withFields(types.SHOW_ADD_PARTY_SECONDARY_CONTACT_DETAIL_SCREEN, ['action', 'index']),
  showAddPartyShippingAddr: withFields(types.SHOW_ADD_PARTY_SHIPPING_ADDRESS_DETAIL_SCREEN, ['action', 'index']),
  showAddPartySalesDiscount: withFields(types.SHOW_ADD_PARTY_SALES_DISCOUNT_SCREEN, ['action', 'index']),
  showAddPartyBankDetails: withFields(types.SHOW_ADD_PARTY_BANK_DETAILS_SCREEN, ['action', 'index']),
  showAddPartyTransporterScreen: withFields(types.SHOW_ADD_PARTY_TRANSPORTER_DETAILS_SCREEN, ['action', 'index']),

  // Items
  showInventoryItemsSearch: withFields(
    types.SHOW_INVENTORY_ITEMS_SEARCH_SCREEN,
    [
      'voucherType',
      'isItemSearch',
      'itemGroupId',
      'selectedItems',
      'unseenItems',
      'forAllItems',
      'mode',
      'extraData',
      'onSearchDone',
      'onRowPress',
    ],
    () => ({
      isItemSearch: false,
      selectedItems: [],
      forAllItems: false,
      onSearchDone: doNothing,
      onRowPress: doNothing,
    }),
  ),
  showNewItemListFilterScreen: withFields(
    types.SHOW_NEW_ITEM_LIST_FILTER_SCREEN,
    [
      'postFilterAction',
      'selectedItemType',
      'selectedParties',
      'showQty',
      'selectCatalogueLabels',
      'selectedItemGroup',
      'dynamicFilterOption',
      'itemAttributeConfig',
      'forAllItems',
      'mode',
    ],
    () => ({ forAllItems: false }),
  ),
  showItemListFilterScreen: withFields(types.SHOW_ITEM_LIST_FILTER_SCREEN, [
    'itemsGroupListingData',
    'onItemsFilterApply',
    'selectedParties',
    'selectedItemGroup',
    'multiplePartySelectAllowed',
    'filterTypes',
    'itemsCollectionsData',
    'selectedItemCollection',
  ]),
  showItemPrintSkuScreen: withFields(types.SHOW_ITEM_PRINT_SKU_SCREEN, ['itemList']),
  showItemBasicDetailListScreen: withFields(types.SHOW_ITEM_LIST_SCREEN, ['item', 'headertitle']),
  showCreateInventoryItemScreen: bare(types.SHOW_CREATE_INVENTORY_ITEM_SCREEN),

  // Sales and purchase vouchers
  showSearch: withFields(types.SHOW_SEARCH, [
    'searchNotFoundComponent',
    'listRowComponent',
    'searchInputPlaceholder',
    'onSearch',
    'onRowSelect',
  ]),
  showVoucherSummaryListing: withFields(types.SHOW_VOUCHER_SUMMARY_LISTING_SCREEN, ['voucherType']),
  showVoucherListFilter: withFields(types.SHOW_VOUCHER_LIST_FILTER_SCREEN, ['postFilterAction', 'voucherType']),
  showPurchaseVoucherSummary: withFields(types.SHOW_PURCHASE_VOUCHERS_SUMMARY_SCREEN, [
    ...SETTLEMENT_SUMMARY,
    'voucherSubType',
    'vouchersToCombine',
    'parentVoucher',
    'onSuccessCreation',
  ]),
  showVouchersItemsSummary: withFields(types.SHOW_VOUCHERS_ITEMS_SUMMARY_SCREEN, ['voucherType', 'canEdit']),
  showAddVoucherDetails: withFields(
    types.SHOW_ADD_VOUCHER_DETAILS_SCREEN,
    ['voucherData', 'voucherType', 'supplierData'],
    () => ({ supplierData: { supplierInvoiceDate: '', supplierInvoiceNo: '' } }),
  ),
  showAddShippingDetailsScreen: withFields(types.SHOW_PURCHASE_VOUCHERS_SUMMARY_SHIPPING_DETAILS_SCREEN, [
    'shippingInfo',
    'voucherType',
  ]),
  showEditVoucherSpecificItemsDetails: ({
    item,
    isCreatingNewItem,
    fromScreen,
    voucherType,
    editingItem = false as never,
  }: OptionsOf<
    'ItemsDetailsEditScreen',
    'isCreatingNewItem' | 'fromScreen' | 'voucherType' | 'editingItem',
    { item: 'selectedItem' }
  >) => ({
    type: types.SHOW_VOUCHER_SPECIFIC_EDIT_ITEM_DETAILS,
    payload: { item, isCreatingNewItem, fromScreen, voucherType, editingItem },
  }),
  showApplyAdditionalDiscountScreen: withFields(types.SHOW_APPLY_ADDITIONAL_DISCOUNT_SCREEN, ['voucherType']),
  showApplyOtherChargesScreen: ({
    afterTax,
    voucherType,
    branch,
  }: OptionsOf<'ApplyOtherChargesScreen', 'voucherType' | 'branch', { afterTax: 'isAfterTax' }>) => ({
    type: types.SHOW_APPLY_OTHER_CHARGES_SCREEN,
    payload: { isAfterTax: afterTax, voucherType, branch },
  }),
  showAddInternalNotesScreen: ({
    internalNotes,
    voucherType,
    onSave,
  }: OptionsOf<'AddInternalNotesScreen', 'voucherType' | 'onSave', { internalNotes: 'notes' }>) => ({
    type: types.SHOW_ADD_INTERNAL_NOTES_SCREEN,
    payload: { internalNotes, voucherType, onSave },
  }),
  showViewTaxAnalysisScreen: withValues(types.SHOW_TAX_ANALYSIS_SCREEN, 'taxAnalysisData'),
  showDocumentViewerScreen: withFields(types.SHOW_DOCUMENT_VIEWER_SCREEN, ['pdfData']),
  showAppliedExclusiveDiscountDetailScreen: withFields(types.SHOW_APPLIED_EXCLUSIVE_DISCOUNT_DETAIL_SCREEN, [
    'discountSummary',
  ]),
  showBarcodeScannerScreen: withFields(types.SHOW_BARCODE_SCANNER_SCREEN, ['voucherType']),

  // Receipts, payments, notes and journals
  showReceiptVoucherSummary: withFields(types.SHOW_RECEIPT_VOUCHERS_SUMMARY_SCREEN, SETTLEMENT_SUMMARY),
  showCreditDebitNoteVoucherSummary: withFields(types.SHOW_CREDIT_NOTE_VOUCHERS_SUMMARY_SCREEN, SETTLEMENT_SUMMARY),
  showJournalVoucherSummary: withFields(types.SHOW_JOURNAL_VOUCHERS_SUMMARY_SCREEN, SETTLEMENT_SUMMARY),
  showTransactionDetailScreen: withValues(
    types.SHOW_TRANSACTION_DETAIL_SCREEN,
    'transaction',
    'voucherType',
    'voucherAccountType',
    'receivedAmt',
  ),
  showOnAccountScreen: withFields(types.SHOW_ON_ACCOUNT_SCREEN, ['amtLeftToRecord', 'voucherType']),
  showAgainstVoucherScreen: withFields(types.SHOW_AGAINST_VOUCHER_SCREEN, [
    'voucherType',
    'partyId',
    'transactionObj',
    'onAccountObj',
    'voucherList',
    'voucherEditMode',
  ]),
  showNewAgainstVoucherScreen: withFields(types.SHOW_NEW_AGAINST_VOUCHER_SCREEN, [
    'partyId',
    'voucherType',
    'transactionObj',
    'voucherList',
    'voucherEditMode',
  ]),
  showParticularsScreen: withFields(types.SHOW_PARTICULAR_SCREEN, [
    'particularActionType',
    'paymentsMethod',
    'index',
    'voucherType',
    'branch',
  ]),
  showAccountsSearchScreen: withFields(
    types.SHOW_ACCOUNTS_SEARCH_SCREEN,
    ['onRowSelect', 'filterFunc', 'goBack'],
    () => ({ filterFunc: asGiven, goBack: false }),
  ),
  showAmountDueAgainstVoucherScreen: withValues(
    types.SHOW_AMOUNT_DUE_AGAINST_VOUCHER_SCREEN,
    'voucherData',
    'amtLeftToBeRecorded',
    'editMode',
    'fromSearch',
    'transactionObj',
    'voucherType',
  ),
  showAgainstVoucherSearchScreen: withValues(
    types.SHOW_AGAINST_VOUCHER_SEARCH_SCREEN,
    'amtLeftToBeRecorded',
    'accountId',
    'voucherType',
  ),
  showRefrenceNumberSearchScreen: withFields(types.SHOW_REFRENCE_NUMBER_SEARCH_SCREEN, ['voucherType']),
  showAddJournalEntryScreen: withFields(types.SHOW_ADD_JOURNAL_ENTRY_SCREEN, ['voucherType', 'data', 'indexToAdd']),

  // Reports
  showReportsFilter: withFields(types.SHOW_REPORT_FILTER_SCREEN, ['reportType', 'postFilterAction']),
  showAccountStatement: withFields(types.SHOW_ACCOUNT_STATEMENT_SCREEN, [
    'title',
    'partyId',
    'statementType',
    'accountId',
    'accountName',
    'filter',
  ]),
  showAllAccountSearch: bare(types.SHOW_ALL_ACCOUNT_SEARCH_SCREEN),
  showItemStatementScreen: withFields(types.SHOW_ITEM_STATEMENT_SCREEN, ['item']),

  // Items and item groups being defined
  showItemAttrValueSearchScreen: ({
    id,
    onRowPress,
    dynamicList,
    title,
    mode,
  }: OptionsOf<
    'ItemsAttrValueSearchScreen',
    'onRowPress' | 'title' | 'mode',
    { id: 'itemAttrId'; dynamicList: 'dataList' }
  >) => ({
    type: types.SHOW_ITEM_ATTRIBUTE_VALUE_LIST_SCREEN,
    payload: { itemAttrId: id, onRowPress, dataList: dynamicList, title, mode },
  }),
  showItemTagsSearchScreen: ({
    onDoneClick,
    catalogue_list: dataList,
    mode,
  }: OptionsOf<'ItemTagsSearchScreen', 'onDoneClick' | 'mode', { catalogue_list: 'dataList' }>) => ({
    type: types.SHOW_ITEM_TAGS_SEARCH_SCREEN,
    payload: { onDoneClick, dataList, mode },
  }),
  showItemGroupListingScreen: withFields(types.SHOW_ITEM_GROUP_LISTING_SCREEN, [
    'selectedItemGroup',
    'onDonePress',
    'mode',
  ]),
  showItemCollectionListingScreen: withFields(types.SHOW_ITEM_COLLECTION_LISTING_SCREEN, [
    'onItemCollectionSelect',
    'itemsCollectionsData',
  ]),
  showItemCreationScreen: withFields(types.SHOW_ITEM_CREATION_SCREEN, [
    'itemGroup',
    'mode',
    'item',
    'onCreationSuccess',
    'onRenamed',
    'extraData',
    'itemName',
  ]),
  showAddItemDetailsScreen: withFields(types.SHOW_ADD_ITEM_DETAILS_SCREEN, [
    'itemGroup',
    'itemDetails',
    'isEditMode',
    'setItemDetail',
  ]),
  showAddItemPricingDetails: withFields(types.SHOW_ADD_ITEM_PRICING_DETAILS_SCREEN, [
    'itemPriceDetails',
    'setPriceDetail',
    'isEditMode',
    'storedStock',
  ]),
  showLinkPartyWithItemScreen: withFields(
    types.SHOW_LINK_ITEM_WITH_PARTY_SCREEN,
    ['partyDetails', 'onPartyDetailDone', 'isEditMode'],
    () => ({ isEditMode: false }),
  ),
  showItemGroupCreationScreen: withFields(types.SHOW_ITEM_GROUP_CREATION_SCREEN, [
    'mode',
    'itemGroup',
    'fromScreen',
    'groupName',
    'newItem',
    'onCreationSuccess',
  ]),
  showAddItemGrpDetailScreen: withFields(types.SHOW_ADD_ITEM_GROUP_DETAILS_SCREEN, [
    'itemGrpDetails',
    'setItemGrpDetails',
    'isAdvance',
  ]),
  showAddItemGrpRoundoffScreen: withFields(types.SHOW_ADD_ITEM_GROUP_ROUNDOFF_SCREEN, [
    'roundOffDetails',
    'setRoundOffDetails',
    'isAdvance',
  ]),
  showAddItemGrpRateCodeScreen: withFields(types.SHOW_ADD_ITEM_GROUP_RATE_CODE_SCREEN, [
    'rateCodeDetails',
    'setRateCodeDetails',
    'isAdvance',
  ]),
  showAddItemGrpHsnScreen: withFields(types.SHOW_ADD_ITEM_GROUP_HSN_CODE_SCREEN, [
    'hsnCode',
    'setHsnDetails',
    'isAdvance',
  ]),
  showAddItemGrpAttributes: withFields(types.SHOW_ADD_ITEM_GROUP_ATRRIBUTE_SCREEN, [
    'attrDetails',
    'setAttrDetails',
    'isAdvance',
  ]),

  // Sharing, the party app and the shared filters
  showVoucherShareScreen: ({
    partyId,
    items,
    accountId,
    voucherIds,
    startTime,
    endTime,
    type,
    voucherDetails,
    onShared,
  }: OptionsOf<
    'ShareScreen',
    'items' | 'accountId' | 'voucherIds' | 'startTime' | 'endTime' | 'type' | 'voucherDetails' | 'onShared',
    { partyId: 'businessId' }
  >) => ({
    type: types.SHOW_VOUCHER_SHARE_SCREEN,
    payload: { partyId, items, accountId, voucherIds, startTime, endTime, type, voucherDetails, onShared },
  }),
  showShareContactScreen: withFields(types.SHOW_SHARE_CONTACT_SCREEN, SHARE_TARGET),
  showDirShareContactScreen: withFields(types.SHOW_DIRECTORY_SHARE_CONTACT_SCREEN, SHARE_TARGET),
  showContactSearchScreen: withFields(
    types.SHOW_CONTACT_SEARCH_SCREEN,
    ['searchBy', 'onRowSelect', 'onNewContactClick', 'filterFunc'],
    () => ({ searchBy: 'phone', filterFunc: asGiven }),
  ),
  showCreateContactScreen: withFields(types.SHOW_CREATE_CONTACT_SCREEN, ['onAddContactClick', 'data'], () => ({
    data: { phone: '', name: '' },
  })),
  showChatConversationScreen: withFields(types.SHOW_CONVERSATION_SCREEN, ['conversation', 'contact']),
  showItemsSharingScreen: withFields(types.SHOW_ITEMS_SHARING_SCREEN, ['onSelectionComplete']),
  showSharedCatalogueHistoryScreen: bare(types.SHOW_SHARED_CATALOG_HISTORY_SCREEN),
  showSharedCatalogueShareScreen: withFields(types.SHOW_SHARED_CATALOG_SHARE_SCREEN, ['catalogueDetails']),
  showSharedCatalogueRemoveItemScreen: withFields(types.SHOW_SHARED_CATALOG_REMOVE_ITEM_SCREEN, ['catalogueDetails']),
  showPartiesAccountDetailScreen: withFields(types.SHOW_PARTIES_ACCOUNT_DETAIL_SCREEN, ['party', 'sharedStatusId']),
  showTimeFilterScreen: withValues(types.SHOW_TIME_FILTER_SCREEN),
  showPartyAppPartiesListingScreen: withValues(types.SHOW_PARTYAPP_PARTIESLIST_SCREEN),
  showPartyAppNotificatonsScreen: withFields(types.SHOW_PARTYAPP_NOTIFICATIONS_SCREEN, [
    'selectedCompany',
    'fromVoucherScreen',
  ]),
  showFilterScreen: withFields(types.SHOW_FILTER_SCREEN, ['onApplyFilter', 'filtersToApply', 'filtersData']),
  showFilterListingScreen: withFields(types.SHOW_FILTER_LISTING_SCREEN, ['data', 'onSelectionComplete']),
};
