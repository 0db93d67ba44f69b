import type { AppTask } from '@/services/state';
import { settlementDraft } from '../../model/drafts/settlementDraft';
import type { ParticularMethod } from '../../model/particularMethod';
import type { AccountTypeRef, VoucherAccountLine } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import { addReceiptVoucherActions } from './addReceiptVoucherActions';
import { getAgainstVoucherAmount, toRecordedVouchers } from './settledVouchers';

interface Particular {
  voucherType: SettlementKey;
  method: ParticularMethod;
  account: AccountTypeRef;
  description: string;
  /** The text that the user has typed. */
  amountPaid: string;
  /** The position of the particular to replace, among those with the same method. Absent for a new one. */
  index?: number;
}

const {
  addAccountList,
  removeAccountFromAccountList,
  addOnAccount,
  removeOnAccount,
  addAgainstVoucher,
  removeAgainstVoucher,
  addVoucherList,
} = addReceiptVoucherActions;

/** Each particular also has a ledger line, identified by its account and method. */
const lineOf = (
  adjustmentMethod: ParticularMethod,
  account: AccountTypeRef,
  { amount = 0, description = '' } = {},
): VoucherAccountLine => ({
  adjustmentMethod,
  amount,
  description,
  creditAmount: 0,
  debitAmount: 0,
  name: account.name,
  refAccountId: account.id,
  refAccountName: account.name,
  refPath: account.path,
});

const replaceOrAppend = <Entry>(entries: Entry[], entry: Entry, index = entries.length): Entry[] => [
  ...entries.slice(0, index),
  entry,
  ...entries.slice(index + 1),
];

/** Stores a new or changed particular, together with the vouchers that it settles. */
export const storeParticular =
  ({ voucherType, method, account, description, amountPaid, index }: Particular): AppTask =>
  (dispatch, getState) => {
    const { recordedVouchers } = getState().receipt;
    const { onAccount, AgainstVoucher } = settlementDraft(getState(), voucherType);
    const storedParticular =
      index === undefined ? undefined : (method === 'onAccount' ? onAccount : AgainstVoucher)[index];
    // The line of the same account is replaced below. After a change of the account, the old account's line has to go.
    if (storedParticular && storedParticular.account.id !== account.id) {
      dispatch(removeAccountFromAccountList({ account: lineOf(method, storedParticular.account), voucherType }));
    }
    const line = lineOf(method, account, { amount: Number(amountPaid), description });
    dispatch(addAccountList({ account: line, voucherType }));

    if (method === 'onAccount') {
      const entry = { paymentMethod: method, account, description, amountPaid };
      dispatch(addOnAccount({ onAccount: replaceOrAppend(onAccount, entry, index), voucherType }));
      return;
    }
    const amount = getAgainstVoucherAmount(voucherType, recordedVouchers);
    const againstVoucher = replaceOrAppend(
      AgainstVoucher,
      { account, description, amount, voucherList: recordedVouchers },
      index,
    );
    dispatch(addAgainstVoucher({ againstVoucher, voucherType }));
    dispatch(addVoucherList({ voucherList: toRecordedVouchers(againstVoucher), voucherType }));
  };

/** An account has at most one particular of each method, so an existing one is replaced. */
export const storeForAccount =
  (particular: Omit<Particular, 'index'>): AppTask =>
  (dispatch, getState) => {
    const { onAccount, AgainstVoucher } = settlementDraft(getState(), particular.voucherType);
    const entries = particular.method === 'onAccount' ? onAccount : AgainstVoucher;
    const index = entries.findIndex(({ account }) => account.id === particular.account.id);
    dispatch(storeParticular({ ...particular, index: index < 0 ? undefined : index }));
  };

export const removeParticular =
  ({ voucherType, method, account }: Pick<Particular, 'voucherType' | 'method' | 'account'>): AppTask =>
  (dispatch, getState) => {
    dispatch(removeAccountFromAccountList({ account: lineOf(method, account), voucherType }));
    if (method === 'onAccount') return dispatch(removeOnAccount({ account, voucherType }));
    dispatch(removeAgainstVoucher({ account, voucherType }));
    const { AgainstVoucher } = settlementDraft(getState(), voucherType);
    dispatch(addVoucherList({ voucherList: toRecordedVouchers(AgainstVoucher), voucherType }));
  };
