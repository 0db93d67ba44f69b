import type { ScreenName } from '@/navigation/screenList';
import { whenIdle } from '@/platform/whenIdle';
import { screenOf } from './screens';

/**
 * The screens that users open from each home tab, the most frequent one first. One screen per domain is enough, because
 * all screens of a domain load together.
 */
const nextScreens: Record<string, ScreenName[]> = {
  ItemsTabScreen: ['PartiesTabScreen', 'VoucherTabScreen', 'ItemCreationScreen', 'ItemStatementScreen'],
  PartiesTabScreen: ['AccountStatementScreen', 'AddPartyScreen', 'ContactSearchScreen', 'VoucherTabScreen'],
  VoucherTabScreen: ['PurchaseVoucherSummary', 'PartySearchScreen', 'InventoryItemSearch'],
  ReportsTabScreen: ['DayBookScreens'],
};

/** Loads the code of these screens one by one while the app is idle. Call the result to stop. */
export const fetchNextScreens = (tab: string): (() => void) => {
  let stop = () => {};
  let isStopped = false;
  const fetchOneOf = ([next, ...others]: ScreenName[]) => {
    if (!next || isStopped) return;
    stop = whenIdle(
      () =>
        void screenOf(next)
          .fetch()
          .then(() => fetchOneOf(others)),
    );
  };
  // During development, compiling each part would keep the developer's machine busy.
  if (!__DEV__) fetchOneOf(nextScreens[tab] ?? []);
  return () => {
    isStopped = true;
    stop();
  };
};
