import { omit } from 'es-toolkit';
import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';
import type { PurchaseSalesVoucherDraft } from '../types';
import { getVoucherIdsFromVouchers } from '../drafts/voucherHelpers';
import { constructSalesPurchaseVoucherPayload } from './salesPurchaseVoucherPayload';

/**
 * The request body that converts estimations or challans into one voucher. Contains the new voucher and the ids of the
 * converted ones.
 */
export const constructEstimationConversionPayload = (draft: PurchaseSalesVoucherDraft | null | undefined) => {
  if (!draft?.vouchersToCombine?.length) throw new UserFacingError(AppStrings.errInvalidVoucherPayload);
  return {
    ...omit(constructSalesPurchaseVoucherPayload(draft), ['iBranchId']),
    voucherIds: getVoucherIdsFromVouchers(draft.vouchersToCombine),
    status: draft.status,
    quoted: draft.quoted,
  };
};
