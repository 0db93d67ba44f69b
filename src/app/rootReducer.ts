import { combineReducers } from '@reduxjs/toolkit';
import { signInReducer } from '@/auth/signInReducer';
import { companiesAccountsReducer } from '@/company/companiesAccountsReducer';
import { companiesReducer } from '@/company/companiesReducer';
import { companyLoginReducer } from '@/company/companyLoginReducer';
import { EshopReducer } from '@/company/eShopReducer';
import { receiptAccountsReducer } from '@/company/receiptAccountsReducer';
import { ReferralReducer } from '@/company/referralReducer';
import { socketNotificationReducer } from '@/company/socketNotificationReducer';
import { itemCreationReducer } from '@/items/itemCreationReducer';
import { itemsReducer } from '@/items/itemsReducer';
import { addPartyDetailReducer } from '@/parties/addPartyDetailReducer';
import { internalNotesReducer } from '@/parties/internalNotesReducer';
import { partiesReducer } from '@/parties/partiesReducer';
import { notificationReducer } from '@/partyapp/notificationReducer';
import { accountStatementReducer } from '@/reports/accountStatementReducer';
import { allAccountsReducer } from '@/reports/allAccountsReducer';
import { dayBookReducer } from '@/reports/dayBookReducer';
import { balanceSheetDetailReducer, profitOrLossDetailReducer } from '@/reports/groupDetailReducers';
import { reportsFilterReducer } from '@/reports/reportsFilterReducer';
import { balanceSheetReducer, profitOrLossReducer, trialBalanceReducer } from '@/reports/statementReducers';
import { trialAccountsReducer } from '@/reports/trialAccountsReducer';
import { trialMonthlyReportReducer } from '@/reports/trialMonthlyReportReducer';
import { configurationReducer } from '@/services/configurationReducer';
import type { Action, AppState } from '@/services/state';
import { conversationReducer } from '@/sharing/conversations/conversationReducer';
import { shareReducer } from '@/sharing/shareReducer';
import { creditNoteVoucherSummaryReducer } from '@/vouchers/model/drafts/creditNoteVoucherSummaryReducer';
import { debitNoteVoucherSummaryReducer } from '@/vouchers/model/drafts/debitNoteVoucherSummaryReducer';
import { journalVoucherReducer } from '@/vouchers/model/drafts/journalVoucherReducer';
import { openDraftsReducer, withDraftStack } from '@/vouchers/model/drafts/openDrafts';
import { paymentsVoucherSummaryReducer } from '@/vouchers/model/drafts/paymentsVoucherSummaryReducer';
import { purchaseVouchersReducer } from '@/vouchers/model/saved/purchaseVouchersReducer';
import { purchaseVoucherSummaryReducer } from '@/vouchers/model/drafts/purchaseVoucherSummaryReducer';
import { receiptVoucherSummaryReducer } from '@/vouchers/model/drafts/receiptVoucherSummaryReducer';
import { searchReducer } from '@/vouchers/model/saved/searchReducer';
import { voucherItemsReducer } from '@/items/voucherItemsReducer';
import { voucherReducer } from '@/vouchers/model/saved/voucherReducer';
import { addReceiptParticularsReducer } from '@/vouchers/settlement/receipts/addReceiptParticularsReducer';
import { receiptReducer } from '@/vouchers/settlement/receipts/receiptReducer';
import { ActionTypes } from '@/services/ActionTypes';
import { navigationReducer } from '@/navigation/navigationReducer';

const slices = combineReducers({
  nav: navigationReducer,
  signIn: signInReducer,
  companyLogin: companyLoginReducer,
  parties: partiesReducer,
  search: searchReducer,
  share: shareReducer,
  voucher: voucherReducer,
  purchaseVouchers: purchaseVouchersReducer,
  companies: companiesReducer,
  voucherItems: voucherItemsReducer,
  openDrafts: openDraftsReducer,
  purchaseVoucherSummary: purchaseVoucherSummaryReducer,
  configuration: configurationReducer,
  companiesAccounts: companiesAccountsReducer,
  receiptVoucherSummary: receiptVoucherSummaryReducer,
  creditNoteVoucherSummary: creditNoteVoucherSummaryReducer,
  debitNoteVoucherSummary: debitNoteVoucherSummaryReducer,
  receipt: receiptReducer,
  receiptAccounts: receiptAccountsReducer,
  paymentsVoucherSummary: paymentsVoucherSummaryReducer,
  items: itemsReducer,
  itemCreation: itemCreationReducer,
  balanceSheet: balanceSheetReducer,
  balanceSheetDetails: balanceSheetDetailReducer,
  profitOrLoss: profitOrLossReducer,
  profitOrLossDetails: profitOrLossDetailReducer,
  trialBalance: trialBalanceReducer,
  trialAccounts: trialAccountsReducer,
  trialMonthlyReport: trialMonthlyReportReducer,
  dayBook: dayBookReducer,
  allAccountsReports: allAccountsReducer,
  accountStatementReport: accountStatementReducer,
  reportsFilter: reportsFilterReducer,
  journalVoucherReducer,
  notificationReducer,
  conversationReducer,
  addPartyDetailReducer,
  internalNotes: internalNotesReducer,
  addReceiptParticularsReducer,
  socketNotification: socketNotificationReducer,
  eShop: EshopReducer,
  referral: ReferralReducer,
});

/** Sign-out resets every slice. Opening another company resets all but the user, the companies and the navigation. */
const stateAfterReset = (state: AppState | undefined, { type }: Action): Partial<AppState> | undefined => {
  if (type === ActionTypes.global.LOGOUT) return undefined;
  if (type !== ActionTypes.global.CLEAR_COMPANY_RELATED || !state) return state;
  const { signIn, companyLogin, companies, nav } = state;
  return { signIn, companyLogin, companies, nav };
};

const reduceSlices = withDraftStack((state, action) => slices(state as Parameters<typeof slices>[0], action));

export const rootReducer = (state: AppState | undefined, action: Action): AppState =>
  reduceSlices(stateAfterReset(state, action), action);
