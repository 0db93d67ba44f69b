import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';

/** The tabs of an account, with the column titles of their lists. */
export const accountTab = {
  title: AppStrings.accountStatement,
  image: { selected: AppImages.ACCOUNT_STATEMENT_ACTIVE_ICON, unselected: AppImages.ACCOUNT_STATEMENT_INACTIVE_ICON },
  columns: [AppStrings.particulars, AppStrings.balance],
} as const;

export const voucherTab = {
  title: AppStrings.voucherSummary,
  image: { selected: AppImages.VOUCHER_SUMMARY_ACTIVE_ICON, unselected: AppImages.VOUCHER_SUMMARY_INACTIVE_ICON },
  columns: [AppStrings.voucher, AppStrings.status],
} as const;
