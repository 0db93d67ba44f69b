import { omit, pick } from 'es-toolkit';
import { getCurrentDateTime } from '@/utils/dates';
import { roundOff } from '@/utils/roundOff';
import { methodOf } from '../particularMethod';
import { getRPCalculatedTotalAmount } from '../calculation/safeCalculationHelpers';
import type {
  AccountTypeRef,
  AgainstVoucherEntry,
  OnAccountEntry,
  ReceiptPaymentVoucherDraft,
  RecordedVoucher,
  VoucherAccountLine,
  VoucherParty,
  VoucherTransaction,
} from '../types';

// The edits of a receipt or payment draft. Each returns a new draft.

type Draft = ReceiptPaymentVoucherDraft;

/** The sum of the settled vouchers and the amounts on account. */
const calculateSettlementTotal = ({ type, voucherList, onAccount }: Draft): number =>
  roundOff(
    onAccount.reduce(
      (sum, { amountPaid }) => sum + Number(amountPaid),
      getRPCalculatedTotalAmount(type, voucherList) ?? 0,
    ),
  );

const withTotal = (draft: Draft): Draft => ({ ...draft, billFinalAmount: calculateSettlementTotal(draft) });

export const newUpdateVoucherListState = (draft: Draft, voucherList: RecordedVoucher[]): Draft =>
  withTotal({ ...draft, voucherList });

export const updateOnAccountState = (draft: Draft, onAccount: OnAccountEntry[] = []): Draft =>
  withTotal({ ...draft, onAccount });

export const removeOnAccount = (draft: Draft, { id }: AccountTypeRef): Draft =>
  updateOnAccountState(draft, withoutAccount(draft.onAccount, id));

export const removeAgainstVoucher = (draft: Draft, { id }: AccountTypeRef): Draft => ({
  ...draft,
  AgainstVoucher: withoutAccount(draft.AgainstVoucher, id),
});

const withoutAccount = <Entry extends OnAccountEntry | AgainstVoucherEntry>(entries: Entry[], id?: string): Entry[] =>
  entries.filter(({ account }) => account.id !== id);

/** Cash has no reference number, date or payer. Other payments without a date get the current time. */
const toStored = ({ key, receivedAmount = 0, ...transaction }: VoucherTransaction): VoucherTransaction =>
  key === 'cash-deposit'
    ? { ...omit(transaction, ['transactionRefNo', 'date', 'receivedFrom']), receivedAmount }
    : { ...transaction, receivedAmount, date: transaction.date || getCurrentDateTime() };

export const updateTransactionState = (draft: Draft, transaction?: VoucherTransaction): Draft =>
  transaction
    ? withTotal({
        ...draft,
        transaction: toStored(transaction),
        paymentMethod: transaction.transactionType ?? '',
      })
    : draft;

/** Another party has other accounts and open vouchers, so the particulars are removed. */
export const updateParty = (draft: Draft, party: VoucherParty): Draft =>
  !draft.party || idOf(draft.party) === idOf(party)
    ? { ...draft, party }
    : { ...draft, party, onAccount: [], AgainstVoucher: [], voucherList: [], accountList: [], billFinalAmount: 0 };

const idOf = ({ id, refId }: VoucherParty): string | undefined => id || refId;

// Ledger lines: a draft has one for each account and settlement method.

const isSameLine = (one: VoucherAccountLine, other: VoucherAccountLine): boolean =>
  one.refAccountId === other.refAccountId && methodOf(one) === methodOf(other);

export const updateAccountLine = (draft: Draft, line: VoucherAccountLine): Draft => {
  const { accountList } = draft;
  const change = pick(line, ['amount', 'description']);
  return {
    ...draft,
    accountList: accountList.some((stored) => isSameLine(stored, line))
      ? accountList.map((stored) => (isSameLine(stored, line) ? { ...stored, ...change } : stored))
      : [...accountList, line],
  };
};

export const removeAccountLine = (draft: Draft, line: VoucherAccountLine): Draft => ({
  ...draft,
  accountList: draft.accountList.filter((stored) => !isSameLine(stored, line)),
});
