import { isEqual } from 'es-toolkit';
import { isUnanswered } from '@/services/repeatedRequests';
import { path } from '@/services/path';
import type { ServerVoucher } from '../types';
import { isSalesVoucher, type VoucherTypeKey, voucherConfigurator } from '../voucherConfigurator';
import { voucherApi } from './voucherApi';

interface NewVoucher {
  companyId: string;
  branchId: string;
  voucherType: VoucherTypeKey;
  /** The type's name in the path. */
  typePath: string;
  payload: object;
  /** The same for all attempts to save one draft. */
  payloadId?: string;
}

interface Attempt {
  payload: object;
  made?: ServerVoucher;
}

/** By `payloadId`, what was sent and has not come to its end: the voucher may have been made all the same. */
const attempts = new Map<string, Attempt>();

/**
 * Creates a voucher, and one only. After a lost answer the same is sent once more, which gives the voucher that the
 * first attempt has made; what the user has changed since then follows it.
 */
export const createOnce = async (voucher: NewVoucher): Promise<ServerVoucher> => {
  const { companyId, branchId, voucherType, typePath, payload, payloadId = '' } = voucher;
  const query = isSalesVoucher(voucherType) && payloadId ? path`payloadId=${payloadId}` : undefined;
  const earlier = attempts.get(payloadId);
  const attempt = earlier ?? { payload };
  if (payloadId) attempts.set(payloadId, attempt);
  try {
    attempt.made ??= await voucherApi.createVoucher(companyId, branchId, typePath, attempt.payload, query);
  } catch (failure) {
    if (isUnanswered(failure)) throw failure;
    attempts.delete(payloadId);
    // The first attempt never arrived, and what was wrong with it may have been corrected since.
    if (earlier && !isEqual(earlier.payload, payload)) return createOnce(voucher);
    throw failure;
  }
  const { made } = attempt;
  const { apiKey } = voucherConfigurator[voucherType];
  const saved =
    made && !isEqual(attempt.payload, payload)
      ? await voucherApi.updateVoucher(companyId, branchId, apiKey, made.id, payload)
      : made;
  attempts.delete(payloadId);
  return saved;
};
