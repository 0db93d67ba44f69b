import { whenIdle } from '@/platform/whenIdle';
import { screenOf } from './screens';

/** Where users go from each home tab, the most frequent way first. */
const nextScreens: Record<string, string[]> = {
  ItemsTabScreen: [
    'PartiesTabScreen',
    'VoucherTabScreen',
    'ItemCreationScreen',
    'AddItemDetailsScreen',
    'InventoryItemSearch',
    'ItemsGroupsListScreen',
    'ItemNewListFilterScreen',
    'ItemStatementScreen',
  ],
  PartiesTabScreen: [
    'AccountStatementScreen',
    'AddPartyScreen',
    'AddPartyBasicDetailScreen',
    'ContactSearchScreen',
    'CreateContactScreen',
    'AddGstBillingDetailsScreen',
    'PartyFilterScreen',
    'VoucherTabScreen',
  ],
  VoucherTabScreen: [
    'VoucherSummaryListingScreen',
    'PurchaseVoucherSummary',
    'PartySearchScreen',
    'InventoryItemSearch',
    'ItemsSummaryScreen',
    'ItemsDetailsEditScreen',
    'ApplyOtherChargesScreen',
    'ReceiptVoucherSummary',
    'ParticularsScreen',
    'AccountSearchScreen',
    'NewAgainstVoucherScreen',
    'AmountDueAgainstVoucherScreen',
    'TransactionDetailScreen',
    'CreditNoteVoucherSummary',
    'JournalVoucherSummary',
  ],
  ReportsTabScreen: [
    'DayBookScreens',
    'AllAccountsScreen',
    'AccountStatementScreen',
    'ReportsFilterScreen',
    'ProfitLossScreen',
    'BalanceSheetScreen',
    'TrialBalanceScreen',
    'BalanceSheetDetails',
    'ProfitLossDetailScreen',
    'TrialGroupDetailScreen',
    'TimePeriodFilterScreen',
  ],
};

/** Fetches them one by one while nothing else is to be done. Call the result to stop. */
export const fetchNextScreens = (tab: string): (() => void) => {
  let stop = () => {};
  let isStopped = false;
  const fetchOneOf = ([next, ...others]: string[]) => {
    if (!next || isStopped) return;
    stop = whenIdle(
      () =>
        void screenOf(next)
          .fetch()
          .then(() => fetchOneOf(others)),
    );
  };
  // While the app is being built, each part would keep the developer's machine busy.
  if (!__DEV__) fetchOneOf(nextScreens[tab] ?? []);
  return () => {
    isStopped = true;
    stop();
  };
};
