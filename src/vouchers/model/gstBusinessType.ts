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
 * The GST registration that decides whether a voucher has GST: for sales and credit notes that of the branch, otherwise
 * that of the supplier. Empty until the branch or supplier is known.
 */
export const getGSTBusinessTypeForVoucher = ({ voucherType, voucherDetails, party }: TaxedVoucher): string => {
  if (!voucherType) return '';
  if (isSalesRelatedVoucher(voucherType) || isCreditNoteVoucher(voucherType)) {
    return voucherDetails?.branch?.gstBusinessType ?? '';
  }
  // A party that is stored inside a voucher has this field under the name `gstPartyType`.
  return party?.gstBusinessType || party?.gstPartyType || '';
};

interface Billed {
  party?: VoucherParty;
  gstBusinessType: string;
  items: VoucherLineItem[];
}

/**
 * Tells the user why a purchase of taxed goods has no GST. Otherwise, they would enter the GST on the supplier's bill
 * as a charge. The supplier, who sees the voucher in the party app, gets no explanation.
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
