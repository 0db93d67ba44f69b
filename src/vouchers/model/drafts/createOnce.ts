import { isAxiosError } from 'axios';
import { path } from '@/services/path';
import type { SalesPurchaseVoucherPayload } from '../payloads/salesPurchaseVoucherPayload';
import { voucherApi } from '../saved/voucherApi';
import type { ServerVoucher } from '../types';
import { isSalesVoucher, type PurchaseSalesVoucherKey, voucherConfigurator } from '../voucherConfigurator';

/** Each `payloadId` with which a voucher was sent and no answer came: it may have been made all the same. */
const unanswered = new Set<string>();

/**
 * Creates a voucher, and one only. The server answers a known `payloadId` with the voucher that the first attempt has
 * made; what the user has changed since that attempt then follows it.
 */
export const createOnce = async (
  companyId: string,
  voucherType: PurchaseSalesVoucherKey,
  payload: SalesPurchaseVoucherPayload,
  payloadId = '',
): Promise<ServerVoucher> => {
  const { value, apiKey } = voucherConfigurator[voucherType];
  const { iBranchId } = payload;
  if (!isSalesVoucher(voucherType) || !payloadId) {
    return voucherApi.createVoucher(companyId, iBranchId, value, payload);
  }
  try {
    const made = await voucherApi.createVoucher(companyId, iBranchId, value, payload, path`payloadId=${payloadId}`);
    const saved =
      made && unanswered.has(payloadId)
        ? await voucherApi.updateVoucher(companyId, iBranchId, apiKey, made.id, payload)
        : made;
    unanswered.delete(payloadId);
    return saved;
  } catch (failure) {
    if (isAxiosError(failure) && !failure.response) unanswered.add(payloadId);
    throw failure;
  }
};
