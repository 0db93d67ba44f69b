import { omit } from 'es-toolkit';
import { Failure } from '@/utils/Failure';
import { AppStrings } from '@/resources/AppStrings';
import type { PurchaseSalesVoucherDraft } from '../types';
import { getVoucherIdsFromVouchers } from '../drafts/voucherHelpers';
import { constructSalesPurchaseVoucherPayload } from './salesPurchaseVoucherPayload';

/** The body that turns the estimations or challans of a combined voucher into one: that voucher, and what it is made of. */
export const constructEstimationConversionPayload = (draft: PurchaseSalesVoucherDraft | null | undefined) => {
  if (!draft?.vouchersToCombine?.length) throw new Failure(AppStrings.errInvalidVoucherPayload);
  return {
    ...omit(constructSalesPurchaseVoucherPayload(draft), ['iBranchId']),
    voucherIds: getVoucherIdsFromVouchers(draft.vouchersToCombine),
    status: draft.status,
    quoted: draft.quoted,
  };
};
