import { AppStrings } from '@/resources/AppStrings';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { SummaryRow } from './SummaryRow';

/** `finalBillAmount` already has two decimals. */
export const TotalAmountRow = ({ finalBillAmount }: { finalBillAmount: string }) => (
  <>
    <ListSeparator />
    <SummaryRow label={AppStrings.totalAmount} value={`Rs.${finalBillAmount}`} />
  </>
);
