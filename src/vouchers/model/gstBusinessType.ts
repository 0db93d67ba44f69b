import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import type { VoucherLineItem } from './calculation/types';
import type { VoucherDetails, VoucherParty } from './types';
import {
  isCreditNoteVoucher,
  isPurchaseRelatedVoucher,
  isSalesRelatedVoucher,
  type VoucherTypeKey,
} from './voucherConfigurator';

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

interface Billed {
  party?: VoucherParty;
  gstBusinessType: string;
  items: VoucherLineItem[];
}

/**
 * Why a purchase of taxed goods comes without GST: whoever finds some on the supplier's bill would enter it as a charge.
 * The supplier himself, who reads it in the party app, is not told.
 */
export const whyUntaxed = (
  voucherType: VoucherTypeKey,
  { party, gstBusinessType, items }: Billed,
): string | undefined => {
  const isTaxed = gstBusinessType === AppStrings.regularGSTBusinessKey;
  if (!isMainApp() || !isPurchaseRelatedVoucher(voucherType) || !party || isTaxed) return undefined;
  if (!items.some(({ taxPercentage }) => Number(taxPercentage) > 0)) return undefined;
  const isComposition = gstBusinessType === AppStrings.compositionGSTBusinessKey;
  return isComposition ? AppStrings.noGstComposition : AppStrings.noGstUnregistered;
};
