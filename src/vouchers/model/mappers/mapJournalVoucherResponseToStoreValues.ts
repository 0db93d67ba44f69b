import { pick } from 'es-toolkit';
import { genrateKey } from '../genrateKey';
import type { JournalVoucherDraft, ServerVoucher } from '../types';
import { omitUndefined } from '../omitUndefined';
import { getBranchOfVoucher, isReconciled } from './voucherDetails';

const kept = [
  'billFinalAmount',
  'creditTotalAmount',
  'debitTotalAmount',
  'documents',
  'internalNotes',
  'narration',
  'notifyParty',
  'sendReceipt',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'verifiedBy',
] as const;

/** Converts a saved journal into the fields of its draft. */
export const mapJournalVoucherResponseToStoreValues = (journal: ServerVoucher): Partial<JournalVoucherDraft> =>
  omitUndefined({
    ...(pick(journal, kept) as Partial<JournalVoucherDraft>),
    voucherDetails: omitUndefined({
      voucherNo: journal.voucherNo,
      issueDate: journal.issueDate,
      branch: getBranchOfVoucher(journal),
    }),
    accountList: (journal.accountList ?? []).map((line, index) => ({ ...line, key: genrateKey(line.name, index) })),
    reconciled: isReconciled(journal),
  });
