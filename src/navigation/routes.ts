import { isMainApp } from '@/resources/environment';

/** The tree of navigators, names only, so that routing knows no screens. The first route is the one it starts at. */
export interface Navigator {
  kind: 'switch' | 'drawer' | 'tabs' | 'stack';
  routes: Record<string, Navigator | null>;
}

const routesOf = (kind: Navigator['kind'], routes: Navigator['routes'], ...screens: string[]): Navigator => ({
  kind,
  routes: { ...routes, ...Object.fromEntries(screens.map((name) => [name, null])) },
});

export const TAB_ROUTES = ['ItemsTabScreen', 'PartiesTabScreen', 'VoucherTabScreen', 'ReportsTabScreen'] as const;

/** On both sides: choosing a company and proving who one is. */
const SHARED_ROUTES = [
  'CompanyListScreen',
  'CompanyPasswordEntry',
  'CompanyNewPassword',
  'SignInScreen',
  'VerifyScreen',
  'UserProfileScreen',
  'EditbankAccountDetails',
  'ReferAndEarn',
];

const signInStack = routesOf(
  'stack',
  {},
  'Splash',
  'TnCScreen',
  'OnBoardingScreen',
  'NewCompanyRegisterScreen',
  'RegisterCompanyBankDetails',
  'RegisterCompanyPassword',
  'RegisterSimilarCompanyList',
  'ApprovalWaitingScreen',
  ...SHARED_ROUTES,
);

const mainStack = routesOf(
  'stack',
  { HomeTabs: routesOf('tabs', {}, ...TAB_ROUTES) },
  ...SHARED_ROUTES,
  // Company
  'AddAccountScreen',
  'BazrioScreen',
  'AddbankAccountDetails',
  'CompanyEdit',
  'CompanyDetail',
  'EditBranchDetails',
  'FinancialYearScreen',
  // Parties
  'PartySearchScreen',
  'PartiesListScreen',
  'PartyFilterScreen',
  'ExclusiveDiscountDetailScreen',
  'ExclusiveDiscountScreen',
  'AddPartyScreen',
  'AddPartyBasicDetailScreen',
  'AddSecondaryContactsScreen',
  'AddGstBillingDetailsScreen',
  'AddCreditDaysScreen',
  'AddOpeningBalanceScreen',
  'AddShippingAddressScreen',
  'AddSalesDiscountScreen',
  'AddBankDetailsScreen',
  'AddPartyTransporterDetailScreen',
  'InternalNotesScreen',
  // Items
  'InventoryItemSearch',
  'CreateItemInventoryScreen',
  'ItemBasicDetailListScreen',
  'ItemListFilterScreen',
  'ItemNewListFilterScreen',
  'ItemPrintSkuScreen',
  // Sales and purchase vouchers
  'Search',
  'AddVoucherDetailsScreen',
  'PurchaseVoucherSummary',
  'AddShippingDetailsScreen',
  'ItemsSummaryScreen',
  'ItemsDetailsEditScreen',
  'ApplyAdditionalDiscountScreen',
  'ApplyOtherChargesScreen',
  'AddInternalNotesScreen',
  'TaxAnalysisScreen',
  'VoucherSummaryListingScreen',
  'VoucherListFilterScreen',
  'DocumentViewer',
  'AppliedExclusiveDiscountDetailsScreen',
  'BarcodeScannerScreen',
  // Receipts, payments, notes and journals
  'ReceiptVoucherSummary',
  'CreditNoteVoucherSummary',
  'TransactionDetailScreen',
  'OnAccountScreen',
  'AgainstVoucherScreen',
  'NewAgainstVoucherScreen',
  'AmountDueAgainstVoucherScreen',
  'AgainstVoucherSearchScreen',
  'RefrenceNumberSearchScreen',
  'JournalVoucherSummary',
  'AddJournalEntryScreen',
  'ParticularsScreen',
  'AccountSearchScreen',
  // Reports
  'BalanceSheetScreen',
  'BalanceSheetDetails',
  'ProfitLossScreen',
  'ProfitLossDetailScreen',
  'TimePeriodFilterScreen',
  'TrialBalanceScreen',
  'TrialGroupDetailScreen',
  'DayBookScreens',
  'AllAccountsScreen',
  'AllAccountsSearchScreen',
  'AccountStatementScreen',
  'ReportsFilterScreen',
  'MonthlyBalanceSummary',
  'ItemStatementScreen',
  // Items and item groups being defined
  'ItemsGroupsListScreen',
  'ItemsAttrValueSearchScreen',
  'ItemTagsSearchScreen',
  'ItemsCollectionListingScreen',
  'ItemCreationScreen',
  'AddItemDetailsScreen',
  'AdditemPricingScreen',
  'LinkPartyDetailsScreen',
  'ItemGroupCreationScreen',
  'AddItemGroupDetailsScreen',
  'AddItemGroupRoundOffScreen',
  'AddItemGroupRateCodeScreen',
  'AddItemGroupHsnScreen',
  'AddItemGroupAttributeScreen',
  // Sharing
  'TimeFilterScreen',
  'PartiesAccountDetailScreen',
  'ShareScreen',
  'ItemsSharingScreen',
  'ChatConversationScreen',
  'CatalogueSharedHistoryScreen',
  'CatalogShareScreen',
  'CatalogueItemRemoveScreen',
  'ContactSearchScreen',
  'CreateContactScreen',
  'ShareContactScreen',
  'ShareDirContactScreen',
  // Filters for any list
  'FilterScreenBase',
  'FilterListingScreen',
);

const partyAppStack = routesOf(
  'stack',
  {},
  'PartyAppPartiesListScreen',
  'PartiesAccountDetailScreen',
  'TimeFilterScreen',
  'PartyAppNotificationsListScreen',
  'ReceiptVoucherSummary',
  'CreditNoteVoucherSummary',
  'PurchaseVoucherSummary',
  'JournalVoucherSummary',
  'ItemsSummaryScreen',
  'TaxAnalysisScreen',
);

export const rootOf = (mainApp: boolean): Navigator =>
  routesOf('switch', {
    SignIn: routesOf('drawer', { Auth: signInStack }),
    Home: mainApp ? routesOf('drawer', { Home: mainStack }) : partyAppStack,
  });

export const rootNavigator = rootOf(isMainApp());
