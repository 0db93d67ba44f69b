import { AppStrings } from '@/resources/AppStrings';
import type { AppTask } from '@/services/state';
import type { VoucherDraft } from '../types';
import { type VoucherTypeKey, voucherConfigurator } from '../voucherConfigurator';
import { createOnce } from './createOnce';
import { type SavingCallbacks, type Sending, sendVoucher } from './sendVoucher';
import { voucherApi } from './voucherApi';

/** What the screen of a note or a journal hands over to have it saved. */
export interface Saving<Draft> extends SavingCallbacks {
  voucherType: VoucherTypeKey;
  voucherData: Draft;
}

interface SendingDraft<Draft> extends Saving<Draft>, Pick<Sending, 'toAction'> {
  /** Of a saved voucher, which is then changed. */
  voucherId?: string;
  /** Throws what the draft still lacks. */
  toPayload: (draft: Draft) => object;
}

/** Creates or changes the voucher at its own branch, whichever branch is selected. */
export const sendDraft = <Draft extends Pick<VoucherDraft, 'voucherDetails'>>({
  voucherData,
  voucherId,
  toPayload,
  payloadId,
  voucherType,
  ...sending
}: SendingDraft<Draft>): AppTask<Promise<void>> =>
  sendVoucher({
    ...sending,
    request: async (companyId) => {
      const payload = toPayload(voucherData);
      const { apiKey } = voucherConfigurator[voucherType];
      const branchId = voucherData.voucherDetails.branch?.id ?? '';
      return voucherId
        ? voucherApi.updateVoucher(companyId, branchId, apiKey, voucherId, payload)
        : createOnce({ companyId, branchId, voucherType, typePath: apiKey, payload, payloadId });
    },
    failureText: voucherId ? AppStrings.updateVoucherFailureError : AppStrings.createVoucherFailureError,
  });
