import type { VoucherDetails, VoucherParty } from './types';
import { isCreditNoteVoucher, isSalesRelatedVoucher } from './voucherConfigurator';

interface TaxedVoucher {
  /** A key or a value: "CREDIT_NOTE" or "credit_note". */
  voucherType?: string | null;
  voucherDetails?: VoucherDetails | null;
  party?: VoucherParty | null;
}

/**
 * The registration that governs a voucher's GST is the seller's: the branch's on the sales side, else the supplier's.
 * Empty when there is nobody to ask.
 */
export const getGSTBusinessTypeForVoucher = ({ voucherType, voucherDetails, party }: TaxedVoucher): string => {
  if (!voucherType) return '';
  if (isSalesRelatedVoucher(voucherType) || isCreditNoteVoucher(voucherType)) {
    return voucherDetails?.branch?.gstBusinessType ?? '';
  }
  // A party stored inside a voucher tells it as `gstPartyType`.
  return party?.gstBusinessType || party?.gstPartyType || '';
};
