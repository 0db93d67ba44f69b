import { pick } from 'es-toolkit';
import type { CurrentBalanceReply } from '@/parties/types';
import type { OnAccountEntry, ReceiptPaymentVoucherDraft, ServerVoucher } from '../types';
import { omitUndefined } from '../omitUndefined';
import { mapAccountListToStore } from './mapAccountListToStore';
import { mapPartyToStore } from './mapPartyToStore';
import { getDetailsOfVoucher, isReconciled } from './voucherDetails';

const kept = [
  'accountList',
  'adjustmentMethod',
  'documents',
  'narration',
  'paidAmount',
  'refAccountId',
  'refAccountName',
  'subType',
  'transaction',
  'verifiedBy',
  'voucherList',
  'voucherNo',
] as const;

/** Converts a saved receipt or payment into the fields of its draft. */
export const mapReceiptPaymentVoucherToStoreValues = (
  voucher: ServerVoucher,
  balanceResp?: CurrentBalanceReply,
): Partial<ReceiptPaymentVoucherDraft> => {
  const { onAccount, againstVoucher } = mapAccountListToStore({
    data: voucher.accountList,
    voucherList: voucher.voucherList,
    onAccount: voucher.onAccount as OnAccountEntry[] | undefined,
  });
  const total = Number(voucher.billFinalAmount ?? 0);

  return omitUndefined({
    ...(pick(voucher, kept) as Partial<ReceiptPaymentVoucherDraft>),
    voucherDetails: getDetailsOfVoucher(voucher),
    party: mapPartyToStore({ data: voucher.party, balanceResp }),
    onAccount,
    AgainstVoucher: againstVoucher,
    billFinalAmount: total,
    totalAmount: total,
    paymentMethod: (voucher.paymentMethod as string | undefined) || voucher.transaction?.transactionType,
    reconciled: isReconciled(voucher),
  });
};
