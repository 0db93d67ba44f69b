import { pick } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import type { AgainstVoucherEntry, OnAccountEntry, SettledVoucher, VoucherAccountLine } from '../types';

const settledFields = [
  'amount',
  'refVoucherType',
  'refVoucherId',
  'voucherNo',
  'date',
  'refAccountId',
  'isDebit',
  'balance',
  'billFinalAmount',
  'branch',
  'credit',
  'debit',
  'dueAmount',
  'id',
  'isBalanceDebit',
  'issueDate',
  'narration',
  'transactions',
  'type',
] as const;

interface SavedParticulars {
  data: VoucherAccountLine[] | null | undefined;
  voucherList: SettledVoucher[] | null | undefined;
  /** The entries as they were sent. They alone know the description and the account's group. */
  onAccount?: OnAccountEntry[];
}

/** The particulars of a saved receipt or payment, made anew from its ledger lines. */
export const mapAccountListToStore = ({ data, voucherList, onAccount: sent }: SavedParticulars) => {
  const onAccount: OnAccountEntry[] = [];
  const againstVoucher: AgainstVoucherEntry[] = [];
  const accountList = data ?? [];

  for (const line of accountList) {
    const { adjustmentMethod, name, refAccountId: id, refPath: path, amount = 0 } = line;
    const account = { accountGroupName: name, name, id, path };
    if (adjustmentMethod === AppStrings.onAccount || adjustmentMethod === AppStrings.on_Account) {
      const entry = sent?.find((candidate) => candidate.account?.id === id);
      onAccount.push({ account, ...entry, paymentMethod: adjustmentMethod, amountPaid: amount });
    } else if (adjustmentMethod === AppStrings.againstVoucher || adjustmentMethod === AppStrings.against_Voucher) {
      const settled = (voucherList ?? []).filter(({ refAccountId }) => refAccountId === id);
      againstVoucher.push({
        account,
        amount,
        voucherList: settled.map((voucher) => pick(voucher, settledFields)),
      });
    }
  }
  return { accountList, onAccount, againstVoucher };
};
