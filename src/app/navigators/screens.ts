import type { ComponentType } from 'react';
import { Splash } from '@/auth/screens/Splash';
import type { Navigation, ScreenOptions } from '@/navigation/types';
import { ahead, atHand, type OnDemand, onDemand } from './onDemand';

export type ScreenComponent = ComponentType<{ navigation: Navigation }> & {
  navigationOptions?: ScreenOptions | ((screen: { navigation: Navigation }) => ScreenOptions);
};

const partiesList = onDemand<ScreenComponent>(
  async () => (await import('@/parties/screens/PartiesListScreen')).PartiesListScreen,
);

/** Which screen stands at which route. Those to which a start can lead come while the title is up. */
const screens: Record<string, OnDemand<ScreenComponent>> = {
  // Sign-in and company
  Splash: atHand(Splash),
  TnCScreen: ahead(onDemand(async () => (await import('@/auth/screens/TnCScreen')).TnCScreen)),
  OnBoardingScreen: onDemand(async () => (await import('@/auth/screens/OnBoardingScreen')).OnBoardingScreen),
  SignInScreen: ahead(onDemand(async () => (await import('@/auth/screens/SignInScreen')).SignInScreen)),
  VerifyScreen: onDemand(async () => (await import('@/auth/screens/VerifyScreen')).VerifyScreen),
  AddAccountScreen: onDemand(async () => (await import('@/company/screens/AddAccountScreen')).AddAccountScreen),
  UserProfileScreen: onDemand(async () => (await import('@/auth/screens/UserProfileScreen')).UserProfileScreen),
  CompanyListScreen: ahead(
    onDemand(async () => (await import('@/company/screens/CompanyListScreen')).CompanyListScreen),
  ),
  CompanyPasswordEntry: onDemand(
    async () => (await import('@/company/screens/CompanyPasswordEntry')).CompanyPasswordEntry,
  ),
  CompanyNewPassword: onDemand(async () => (await import('@/company/screens/CompanyNewPassword')).CompanyNewPassword),
  NewCompanyRegisterScreen: onDemand(
    async () => (await import('@/company/screens/NewCompanyRegisterScreen')).NewCompanyRegisterScreen,
  ),
  RegisterCompanyPassword: onDemand(
    async () => (await import('@/company/screens/RegisterCompanyPassword')).RegisterCompanyPassword,
  ),
  RegisterSimilarCompanyList: onDemand(
    async () => (await import('@/company/screens/RegisterSimilarCompanyList')).RegisterSimilarCompanyList,
  ),
  ApprovalWaitingScreen: onDemand(
    async () => (await import('@/company/screens/ApprovalWaitingScreen')).ApprovalWaitingScreen,
  ),
  RegisterCompanyBankDetails: onDemand(
    async () => (await import('@/company/screens/RegisterCompanyBankDetails')).RegisterCompanyBankDetails,
  ),
  CompanyDetail: onDemand(async () => (await import('@/company/screens/CompanyDetail')).CompanyDetail),
  CompanyEdit: onDemand(async () => (await import('@/company/screens/CompanyEdit')).CompanyEdit),
  EditBranchDetails: onDemand(async () => (await import('@/company/screens/EditBranchDetails')).EditBranchDetails),
  FinancialYearScreen: onDemand(
    async () => (await import('@/company/screens/FinancialYearScreen')).FinancialYearScreen,
  ),
  AddbankAccountDetails: onDemand(
    async () => (await import('@/company/screens/AddbankAccountDetails')).AddbankAccountDetails,
  ),
  EditbankAccountDetails: onDemand(
    async () => (await import('@/company/screens/EditbankAccountDetails')).EditbankAccountDetails,
  ),
  BazrioScreen: onDemand(async () => (await import('@/company/screens/BazrioScreen')).BazrioScreen),
  ReferAndEarn: onDemand(async () => (await import('@/company/screens/ReferAndEarn')).ReferAndEarn),

  // Parties
  PartiesListScreen: partiesList,
  PartySearchScreen: onDemand(async () => (await import('@/parties/screens/PartySearchScreen')).PartySearchScreen),
  AddPartyScreen: onDemand(async () => (await import('@/parties/screens/AddPartyScreen')).AddPartyScreen),
  AddPartyBasicDetailScreen: onDemand(
    async () => (await import('@/parties/screens/AddPartyBasicDetailScreen')).AddPartyBasicDetailScreen,
  ),
  AddGstBillingDetailsScreen: onDemand(
    async () => (await import('@/parties/screens/AddGstBillingDetailsScreen')).AddGstBillingDetailsScreen,
  ),
  AddCreditDaysScreen: onDemand(
    async () => (await import('@/parties/screens/AddCreditDaysScreen')).AddCreditDaysScreen,
  ),
  AddOpeningBalanceScreen: onDemand(
    async () => (await import('@/parties/screens/AddOpeningBalanceScreen')).AddOpeningBalanceScreen,
  ),
  AddShippingAddressScreen: onDemand(
    async () => (await import('@/parties/screens/AddShippingAddressScreen')).AddShippingAddressScreen,
  ),
  AddSecondaryContactsScreen: onDemand(
    async () => (await import('@/parties/screens/AddSecondaryContactsScreen')).AddSecondaryContactsScreen,
  ),
  AddBankDetailsScreen: onDemand(
    async () => (await import('@/parties/screens/AddBankDetailsScreen')).AddBankDetailsScreen,
  ),
  AddPartyTransporterDetailScreen: onDemand(
    async () => (await import('@/parties/screens/AddPartyTransporterDetailScreen')).AddPartyTransporterDetailScreen,
  ),
  AddSalesDiscountScreen: onDemand(
    async () => (await import('@/parties/screens/AddSalesDiscountScreen')).AddSalesDiscountScreen,
  ),
  PartyFilterScreen: onDemand(async () => (await import('@/parties/screens/PartyFilterScreen')).PartyFilterScreen),
  InternalNotesScreen: onDemand(
    async () => (await import('@/parties/screens/InternalNotesScreen')).InternalNotesScreen,
  ),
  ExclusiveDiscountScreen: onDemand(
    async () => (await import('@/parties/screens/ExclusiveDiscountScreen')).ExclusiveDiscountScreen,
  ),
  ExclusiveDiscountDetailScreen: onDemand(
    async () => (await import('@/parties/screens/ExclusiveDiscountDetailScreen')).ExclusiveDiscountDetailScreen,
  ),

  // Sharing
  ShareScreen: onDemand<ScreenComponent>(async () => (await import('@/sharing/screens/ShareScreen')).ShareScreen),
  ShareContactScreen: onDemand<ScreenComponent>(
    async () => (await import('@/sharing/screens/ShareContactScreen')).ShareContactScreen,
  ),
  ShareDirContactScreen: onDemand<ScreenComponent>(
    async () => (await import('@/sharing/screens/ShareDirContactScreen')).ShareDirContactScreen,
  ),
  ContactSearchScreen: onDemand(
    async () => (await import('@/sharing/screens/ContactSearchScreen')).ContactSearchScreen,
  ),
  CreateContactScreen: onDemand(
    async () => (await import('@/sharing/screens/CreateContactScreen')).CreateContactScreen,
  ),
  CatalogueSharedHistoryScreen: onDemand(
    async () => (await import('@/sharing/catalogues/CatalogueSharedHistoryScreen')).CatalogueSharedHistoryScreen,
  ),
  CatalogShareScreen: onDemand<ScreenComponent>(
    async () => (await import('@/sharing/catalogues/CatalogShareScreen')).CatalogShareScreen,
  ),
  CatalogueItemRemoveScreen: onDemand<ScreenComponent>(
    async () => (await import('@/sharing/catalogues/CatalogueItemRemoveScreen')).CatalogueItemRemoveScreen,
  ),
  ChatConversationScreen: onDemand<ScreenComponent>(
    async () => (await import('@/sharing/conversations/ChatConversationScreen')).ChatConversationScreen,
  ),
  ItemsSharingScreen: onDemand<ScreenComponent>(
    async () => (await import('@/sharing/conversations/ItemsSharingScreen')).ItemsSharingScreen,
  ),

  // Items
  CreateItemInventoryScreen: onDemand(
    async () => (await import('@/items/screens/CreateItemInventoryScreen')).CreateItemInventoryScreen,
  ),

  // Items
  InventoryItemSearch: onDemand<ScreenComponent>(
    async () => (await import('@/items/screens/InventoryItemSearch')).InventoryItemSearch,
  ),
  ItemBasicDetailListScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/screens/ItemBasicDetailListScreen')).ItemBasicDetailListScreen,
  ),
  ItemListFilterScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/screens/ItemListFilterScreen')).ItemListFilterScreen,
  ),
  ItemNewListFilterScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/screens/ItemNewListFilterScreen')).ItemNewListFilterScreen,
  ),
  ItemPrintSkuScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/screens/ItemPrintSkuScreen')).ItemPrintSkuScreen,
  ),

  // Items and item groups being defined
  AddItemDetailsScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AddItemDetailsScreen')).AddItemDetailsScreen,
  ),
  AddItemGroupAttributeScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AddItemGroupAttributeScreen')).AddItemGroupAttributeScreen,
  ),
  AddItemGroupDetailsScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AddItemGroupDetailsScreen')).AddItemGroupDetailsScreen,
  ),
  AddItemGroupHsnScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AddItemGroupHsnScreen')).AddItemGroupHsnScreen,
  ),
  AddItemGroupRateCodeScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AddItemGroupRateCodeScreen')).AddItemGroupRateCodeScreen,
  ),
  AddItemGroupRoundOffScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AddItemGroupRoundOffScreen')).AddItemGroupRoundOffScreen,
  ),
  AdditemPricingScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/AdditemPricingScreen')).AdditemPricingScreen,
  ),
  ItemCreationScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/ItemCreationScreen')).ItemCreationScreen,
  ),
  ItemGroupCreationScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/ItemGroupCreationScreen')).ItemGroupCreationScreen,
  ),
  LinkPartyDetailsScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/LinkPartyDetailsScreen')).LinkPartyDetailsScreen,
  ),
  ItemTagsSearchScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/ItemTagsSearchScreen')).ItemTagsSearchScreen,
  ),
  ItemsAttrValueSearchScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/ItemsAttrValueSearchScreen')).ItemsAttrValueSearchScreen,
  ),
  ItemsCollectionListingScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/ItemsCollectionListingScreen')).ItemsCollectionListingScreen,
  ),
  ItemsGroupsListScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/definition/screens/ItemsGroupsListScreen')).ItemsGroupsListScreen,
  ),

  // Vouchers
  AddInternalNotesScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/AddInternalNotesScreen')).AddInternalNotesScreen,
  ),
  AddShippingDetailsScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/AddShippingDetailsScreen')).AddShippingDetailsScreen,
  ),
  AddVoucherDetailsScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/AddVoucherDetailsScreen')).AddVoucherDetailsScreen,
  ),
  AppliedExclusiveDiscountDetailsScreen: onDemand<ScreenComponent>(
    async () =>
      (await import('@/vouchers/screens/AppliedExclusiveDiscountDetailsScreen')).AppliedExclusiveDiscountDetailsScreen,
  ),
  ApplyAdditionalDiscountScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/ApplyAdditionalDiscountScreen')).ApplyAdditionalDiscountScreen,
  ),
  ApplyOtherChargesScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/ApplyOtherChargesScreen')).ApplyOtherChargesScreen,
  ),
  BarcodeScannerScreen: onDemand<ScreenComponent>(
    async () => (await import('@/items/screens/BarcodeScannerScreen')).BarcodeScannerScreen,
  ),
  DocumentViewer: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/DocumentViewer')).DocumentViewer,
  ),
  ItemsDetailsEditScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/ItemsDetailsEditScreen')).ItemsDetailsEditScreen,
  ),
  ItemsSummaryScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/ItemsSummaryScreen')).ItemsSummaryScreen,
  ),
  PurchaseVoucherSummary: onDemand(
    async () => (await import('@/vouchers/screens/PurchaseVoucherSummary')).PurchaseVoucherSummary,
  ),
  TaxAnalysisScreen: onDemand<ScreenComponent>(
    async () => (await import('@/vouchers/screens/TaxAnalysisScreen')).TaxAnalysisScreen,
  ),
  Search: onDemand(async () => (await import('@/vouchers/screens/Search')).Search),
  VoucherListFilterScreen: onDemand(
    async () => (await import('@/vouchers/screens/VoucherListFilterScreen')).VoucherListFilterScreen,
  ),
  VoucherSummaryListingScreen: onDemand(
    async () => (await import('@/vouchers/screens/VoucherSummaryListingScreen')).VoucherSummaryListingScreen,
  ),

  // Receipts and payments
  AccountSearchScreen: onDemand(
    async () => (await import('@/vouchers/settlement/receipts/screens/AccountSearchScreen')).AccountSearchScreen,
  ),
  AgainstVoucherSearchScreen: onDemand(
    async () =>
      (await import('@/vouchers/settlement/receipts/screens/AgainstVoucherSearchScreen')).AgainstVoucherSearchScreen,
  ),
  AmountDueAgainstVoucherScreen: onDemand(
    async () =>
      (await import('@/vouchers/settlement/receipts/screens/AmountDueAgainstVoucherScreen'))
        .AmountDueAgainstVoucherScreen,
  ),
  NewAgainstVoucherScreen: onDemand(
    async () =>
      (await import('@/vouchers/settlement/receipts/screens/NewAgainstVoucherScreen')).NewAgainstVoucherScreen,
  ),
  ParticularsScreen: onDemand(
    async () => (await import('@/vouchers/settlement/receipts/screens/ParticularsScreen')).ParticularsScreen,
  ),
  ReceiptVoucherSummary: onDemand(
    async () => (await import('@/vouchers/settlement/receipts/screens/ReceiptVoucherSummary')).ReceiptVoucherSummary,
  ),
  TransactionDetailScreen: onDemand(
    async () =>
      (await import('@/vouchers/settlement/receipts/screens/TransactionDetailScreen')).TransactionDetailScreen,
  ),

  // Notes and journals
  AddJournalEntryScreen: onDemand(
    async () => (await import('@/vouchers/settlement/journals/screens/AddJournalEntryScreen')).AddJournalEntryScreen,
  ),
  CreditNoteVoucherSummary: onDemand(
    async () => (await import('@/vouchers/settlement/notes/screens/CreditNoteVoucherSummary')).CreditNoteVoucherSummary,
  ),
  JournalVoucherSummary: onDemand(
    async () => (await import('@/vouchers/settlement/journals/screens/JournalVoucherSummary')).JournalVoucherSummary,
  ),
  RefrenceNumberSearchScreen: onDemand(
    async () =>
      (await import('@/vouchers/settlement/notes/screens/RefrenceNumberSearchScreen')).RefrenceNumberSearchScreen,
  ),

  // Reports
  AccountStatementScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/AccountStatementScreen')).AccountStatementScreen,
  ),
  AllAccountsScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/AllAccountsScreen')).AllAccountsScreen,
  ),
  AllAccountsSearchScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/AllAccountsSearchScreen')).AllAccountsSearchScreen,
  ),
  BalanceSheetDetails: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/BalanceSheetDetails')).BalanceSheetDetails,
  ),
  BalanceSheetScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/BalanceSheetScreen')).BalanceSheetScreen,
  ),
  DayBookScreens: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/DayBookScreens')).DayBookScreens,
  ),
  ItemStatementScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/ItemStatementScreen')).ItemStatementScreen,
  ),
  MonthlyBalanceSummary: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/MonthlyBalanceSummary')).MonthlyBalanceSummary,
  ),
  ProfitLossDetailScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/ProfitLossDetailScreen')).ProfitLossDetailScreen,
  ),
  ProfitLossScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/ProfitLossScreen')).ProfitLossScreen,
  ),
  TimePeriodFilterScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/TimePeriodFilterScreen')).TimePeriodFilterScreen,
  ),
  TrialBalanceScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/TrialBalanceScreen')).TrialBalanceScreen,
  ),
  TrialGroupDetailScreen: onDemand<ScreenComponent>(
    async () => (await import('@/reports/screens/TrialGroupDetailScreen')).TrialGroupDetailScreen,
  ),

  // The party app
  PartiesAccountDetailScreen: onDemand<ScreenComponent>(
    async () => (await import('@/partyapp/screens/PartiesAccountDetailScreen')).PartiesAccountDetailScreen,
  ),
  PartyAppNotificationsListScreen: onDemand<ScreenComponent>(
    async () => (await import('@/partyapp/screens/PartyAppNotificationsListScreen')).PartyAppNotificationsListScreen,
  ),
  PartyAppPartiesListScreen: onDemand<ScreenComponent>(
    async () => (await import('@/partyapp/screens/PartyAppPartiesListScreen')).PartyAppPartiesListScreen,
  ),
  TimeFilterScreen: onDemand<ScreenComponent>(
    async () => (await import('@/partyapp/screens/TimeFilterScreen')).TimeFilterScreen,
  ),

  // Filters
  FilterScreenBase: onDemand(async () => (await import('@/screen/filters/FilterScreenBase')).FilterScreenBase),
  FilterListingScreen: onDemand<ScreenComponent>(
    async () => (await import('@/screen/filters/FilterListingScreen')).FilterListingScreen,
  ),
  ReportsFilterScreen: onDemand(
    async () => (await import('@/reports/screens/ReportsFilterScreen')).ReportsFilterScreen,
  ),

  // Home
  ItemsTabScreen: ahead(onDemand(async () => (await import('@/items/screens/ItemsTabScreen')).ItemsTabScreen)),
  PartiesTabScreen: partiesList,
  VoucherTabScreen: onDemand(async () => (await import('@/vouchers/screens/VoucherTabScreen')).VoucherTabScreen),
  ReportsTabScreen: onDemand(async () => (await import('@/reports/screens/ReportsTabScreen')).ReportsTabScreen),
};

export const screenOf = (routeName: string): OnDemand<ScreenComponent> => screens[routeName];
