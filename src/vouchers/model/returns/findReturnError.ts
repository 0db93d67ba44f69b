import { AppStrings } from '@/resources/AppStrings';
import { getDisplayFormat, startOfIndianDay } from '@/utils/dates';
import { isSameState } from '@/utils/states';
import type { CreditDebitNoteVoucherDraft } from '../types';

/** The error text if a note is dated before its bill, or if its branch is not in the state of the bill. */
export const findReturnError = ({
  referenceVoucher,
  voucherDetails,
}: Pick<CreditDebitNoteVoucherDraft, 'referenceVoucher' | 'voucherDetails'>): string | undefined => {
  const { issueDate, iBranchId, branch: billedAt } = referenceVoucher ?? {};
  const { issueDate: returned, branch } = voucherDetails;
  if (issueDate && returned && startOfIndianDay(returned).isBefore(startOfIndianDay(issueDate))) {
    return `${AppStrings.errReturnedBeforeBill} ${getDisplayFormat(issueDate)}`;
  }
  if (billedAt?.state && branch && branch.id !== iBranchId && !isSameState(branch.state, billedAt.state)) {
    return `${AppStrings.errReturnedElsewhere} ${billedAt.state}`;
  }
  return undefined;
};
