import { AppStrings } from '@/resources/AppStrings';
import { getDisplayFormat, startOfIndianDay } from '@/utils/dates';
import { isSameState } from '@/utils/states';
import type { CreditDebitNoteVoucherDraft } from '../types';

/** Says what keeps a note from returning goods of its bill: it would come before that, or give back another GST. */
export const complaintAboutBill = ({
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
