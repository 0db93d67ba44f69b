import { createSelector } from '@reduxjs/toolkit';
import type { PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import type { VoucherListEntry } from './model/saved/listTypes';
import { voucherActions } from './model/saved/voucherActions';
import type { VoucherListTab, VoucherTypeKey } from './model/voucherConfigurator';

/** The vouchers of one tab: a derived tab shows all, the others those of their status. */
export const vouchersOfTab = (
  vouchers: VoucherListEntry[],
  { type, status: wanted }: VoucherListTab,
): VoucherListEntry[] => (type === 'derived' ? vouchers : vouchers.filter(({ status }) => status === wanted));

/** The list of one type. Its tabs only split what has been loaded: the end of each one's rows loads the next page. */
export const voucherPages = (voucherType: VoucherTypeKey, tab: VoucherListTab): PageSource<VoucherListEntry> => {
  const rowsOf = createSelector(
    ({ voucher }: AppState) => voucher.voucherSummaryData.selectedVoucherSummaryList,
    (vouchers) => vouchersOfTab(vouchers, tab),
  );
  return {
    load: (options) => voucherActions.getSummaryListingDataforVoucherType({ voucherType, ...options }),
    pagesOf: (state) => ({ ...state.voucher.voucherSummaryData, rows: rowsOf(state) }),
  };
};
