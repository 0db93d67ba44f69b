import { pick } from 'es-toolkit';
import type { AccountTypeRef, ServerVoucher, VoucherBranchRef, VoucherDetails } from '../types';
import { omitUndefined } from '../omitUndefined';

/**
 * The branch of a voucher, with the state and GST registration that it had when the voucher was saved. If the company
 * no longer has this branch, the result contains only what the voucher stores about it.
 */
export const getBranchDataFromVoucher = (voucher: ServerVoucher): VoucherBranchRef =>
  getBranchOfVoucher(voucher, voucher.party?.gstPartyType);

export const getBranchOfVoucher = (voucher: ServerVoucher, gstBusinessType = ''): VoucherBranchRef =>
  voucher.selectedBranch
    ? {
        ...voucher.selectedBranch,
        gstBusinessType: voucher.branchGSTBusinessType ?? voucher.selectedBranch.gstBusinessType,
        state: voucher.branch?.state ?? voucher.selectedBranch.state,
      }
    : {
        id: voucher.iBranchId ?? '',
        name: voucher.branch?.name ?? '',
        gstBusinessType: voucher.branchGSTBusinessType ?? gstBusinessType,
        state: voucher.branch?.state ?? '',
      };

/**
 * The number, date, branch and ledger account of a saved voucher. Some voucher types store the account's group as
 * `refAccountGroup`, others as `accountGroupName`.
 */
export const getDetailsOfVoucher = (voucher: ServerVoucher): VoucherDetails =>
  omitUndefined({
    voucherNo: voucher.voucherNo,
    issueDate: voucher.issueDate,
    branch: getBranchDataFromVoucher(voucher),
    accountType: omitUndefined({
      id: voucher.refAccountId,
      name: voucher.refAccountName,
      accountGroupName: voucher.refAccountGroup ?? voucher.accountGroupName,
      path: voucher.refPath,
    }),
  });

export const mapAccountTypeToStore = (account: AccountTypeRef | null | undefined): AccountTypeRef | undefined =>
  account ? pick(account, ['id', 'name', 'path', 'accountGroupName']) : undefined;

/** Whether the party has confirmed that the voucher agrees with its books. */
export const isReconciled = (voucher: ServerVoucher): boolean => voucher.reconcileByParty?.status ?? false;
