import { orderBy } from 'es-toolkit';
import { companiesAccountsActions } from '@/company/companiesAccountsActions';
import type { CompanyAccount } from '@/company/types';
import type { AppTask } from '@/services/state';
import type { Task } from '@/services/task';
import { isCashBox } from '../../model/cashBox';
import { settlementDraft } from '../../model/drafts/settlementDraft';
import { mapAccountTypeToStore } from '../../model/mappers/voucherDetails';
import type { VoucherTransaction } from '../../model/types';
import { getVoucherAccountOfType, type SettlementKey } from '../../model/voucherConfigurator';
import { addReceiptVoucherActions } from './addReceiptVoucherActions';

export const CASH = 'cash-deposit';

/** `storeTransaction` needs the company's cash and bank accounts, which may not have been loaded yet. */
export const loadMoneyAccounts =
  (voucherType: SettlementKey): Task =>
  (dispatch, getState) => {
    const { companyAccounts } = getState().companiesAccounts;
    const unknown = getVoucherAccountOfType(voucherType)!.filter((type) => companyAccounts[type].length === 0);
    return dispatch(companiesAccountsActions.getCompanyAccountsForTypes(unknown));
  };

/**
 * The bank account through which most money has gone, or the one with the largest opening balance if none has been used
 * yet. Every company starts with a "Bank Account", but many owners never use it, so it comes last.
 */
const findMainBank = (banks: CompanyAccount[]): CompanyAccount | undefined => {
  const turnover = ({ debitAmount = 0, creditAmount = 0 }: CompanyAccount) => debitAmount + creditAmount;
  const savings = ({ balance = 0, isDebit }: CompanyAccount) => (isDebit ? balance : 0);
  return orderBy(banks, [turnover, savings, 'isDefault'], ['desc', 'desc', 'asc'])[0];
};

interface Movement {
  /** Includes the key of the payment method. */
  transaction: VoucherTransaction;
  voucherType: SettlementKey;
}

/**
 * Stores how a receipt or payment was paid. Only cash can go through the cash box. For other methods the voucher
 * changes to the company's bank account, and back if the user corrects the method.
 */
export const storeTransaction =
  ({ transaction, voucherType }: Movement): AppTask =>
  (dispatch, getState) => {
    const { transaction: former, voucherDetails } = settlementDraft(getState(), voucherType);
    dispatch(addReceiptVoucherActions.addTransactionDetails({ transactionDetails: transaction, voucherType }));
    if (transaction.transactionType === former.transactionType) return;

    const { 'cash-in-hand': tills, 'bank-accounts': banks } = getState().companiesAccounts.companyAccounts;
    const cashBox = tills.filter(isCashBox);
    const isCash = transaction.key === CASH;
    // Cash can also be paid in at the bank, so keep the account that the user has chosen.
    if (isCash && !former.transactionType) return;
    const [wrong, right] = isCash ? [banks, cashBox[0]] : [cashBox, findMainBank(banks)];
    const { accountType } = voucherDetails;
    if (!right || (accountType && !wrong.some(({ id }) => id === accountType.id))) return;
    const changed = { ...voucherDetails, accountType: mapAccountTypeToStore(right) };
    dispatch(addReceiptVoucherActions.addVoucherDetails({ voucherDetails: changed, voucherType }));
  };
