import { methodOf } from '../particularMethod';
import type { AgainstVoucherEntry, OnAccountEntry, SettledVoucher, VoucherAccountLine } from '../types';

interface SavedParticulars {
  data: VoucherAccountLine[] | null | undefined;
  voucherList: SettledVoucher[] | null | undefined;
  /** The on-account entries as the app sent them. Unlike the ledger lines, they contain the group of the account. */
  onAccount?: OnAccountEntry[];
}

/** Restores the particulars of a saved receipt or payment from its ledger lines. */
export const mapAccountListToStore = ({ data, voucherList, onAccount: sent }: SavedParticulars) => {
  const onAccount: OnAccountEntry[] = [];
  const againstVoucher: AgainstVoucherEntry[] = [];
  const accountList = data ?? [];

  for (const line of accountList) {
    const { adjustmentMethod, name, refAccountId: id, refPath: path, description, amount = 0 } = line;
    const particular = { account: { accountGroupName: name, name, id, path }, description };
    const method = methodOf(line);
    if (method === 'onAccount') {
      const entry = sent?.find(({ account }) => account?.id === id);
      onAccount.push({ ...particular, ...entry, paymentMethod: adjustmentMethod, amountPaid: amount });
    } else if (method === 'againstVoucher') {
      const settled = (voucherList ?? []).filter(({ refAccountId }) => refAccountId === id);
      againstVoucher.push({ ...particular, amount, voucherList: settled });
    }
  }
  return { accountList, onAccount, againstVoucher };
};
