import { pick } from 'es-toolkit';
import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';
import { roundOff } from '@/utils/roundOff';
import { internalNotesAsText } from '../drafts/internalNotes';
import type { JournalVoucherDraft, VoucherAccountLine } from '../types';
import { omitUndefined } from '../omitUndefined';
import { mapDocumentsData } from './mapDocumentsData';

const copied = ['narration', 'supplierInvoiceDate', 'supplierInvoiceNo', 'verifiedBy', 'notifyParty'] as const;

/** The request body that creates or updates a journal. The branch is not part of it, but of the URL. */
export const constructJournalVoucherPayload = (draft: JournalVoucherDraft | null | undefined) => {
  if (!draft?.voucherDetails?.issueDate) throw new UserFacingError(AppStrings.errInvalidVoucherPayload);
  const debitTotalAmount = roundOff(draft.debitTotalAmount);
  const creditTotalAmount = roundOff(draft.creditTotalAmount);
  if (debitTotalAmount !== creditTotalAmount) throw new UserFacingError(AppStrings.errInvalidJournalAmount);

  return omitUndefined({
    ...pick(draft, copied),
    issueDate: draft.voucherDetails.issueDate,
    internalNotes: internalNotesAsText(draft.internalNotes),
    accountList: (draft.accountList ?? []).map(mapAccountList),
    debitTotalAmount,
    creditTotalAmount,
    documents: mapDocumentsData(draft.documents),
  });
};

/** One journal line, without the key that identifies it while it is edited. */
const mapAccountList = (line: VoucherAccountLine) => ({
  refAccountId: line.refAccountId ?? '',
  accountGroupName: line.accountGroupName ?? '',
  name: line.name ?? '',
  refPath: line.refPath ?? '',
  description: line.description ?? '',
  creditAmount: Number(line.creditAmount) || 0,
  debitAmount: Number(line.debitAmount) || 0,
  amount: Number(line.amount) || 0,
});
