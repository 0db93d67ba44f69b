import type { PageSource } from '@/services/paging';
import type { VoucherListEntry } from './model/saved/listTypes';
import { voucherActions } from './model/saved/voucherActions';
import type { VoucherListTab, VoucherTypeKey } from './model/voucherConfigurator';

/** The vouchers of one tab. A "derived" tab shows all of them, any other only those with its status. */
export const vouchersOfTab = (
  vouchers: readonly VoucherListEntry[],
  { type, status: wanted }: VoucherListTab,
): readonly VoucherListEntry[] => (type === 'derived' ? vouchers : vouchers.filter(({ status }) => status === wanted));

/** Loads the vouchers of one type. The tabs of the list only filter what has been loaded. */
export const voucherPages = (voucherType: VoucherTypeKey): PageSource<VoucherListEntry> => ({
  load: (options) => voucherActions.getSummaryListingDataforVoucherType({ voucherType, ...options }),
  pagesOf: ({ voucher: { voucherSummaryData } }) => ({
    ...voucherSummaryData,
    rows: voucherSummaryData.selectedVoucherSummaryList,
  }),
});
