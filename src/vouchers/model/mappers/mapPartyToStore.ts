import { omit, pick } from 'es-toolkit';
import type { CurrentBalanceReply, Party, PartySalesDiscount } from '@/parties/types';
import type { VoucherParty } from '../types';
import { withoutAbsent } from '../withoutAbsent';

interface SavedParty {
  data: VoucherParty | null | undefined;
  balanceResp?: CurrentBalanceReply;
}

/** A saved voucher's party for a draft: under the names that a party record has, and with its balance. */
export const mapPartyToStore = ({ data, balanceResp }: SavedParty): VoucherParty | undefined =>
  data
    ? withoutAbsent({
        ...withIds(data),
        name: data.name || data.accountName || '',
        address: data.address || '',
        city: data.city || '',
        state: data.state || '',
        pincode: data.pincode || '',
        gstin: data.gstin || '',
        gstBusinessType: data.gstPartyType || data.gstBusinessType || '',
        currentBalance: balanceResp?.currentBalance ?? '',
      })
    : undefined;

/** A voucher gives its party a `refId` only; some functions read that, others the `id`. */
export const withIds = (party: VoucherParty): VoucherParty => {
  const id = party.refId || party.id || '';
  return { ...party, id, refId: id };
};

interface BilledTerms {
  salesDiscounts?: PartySalesDiscount[];
  hasExclusiveDiscount?: unknown;
}

/**
 * The party of a voucher, as it is today. Without its record it is made of what the voucher tells. A discount that the
 * voucher has granted keeps its terms, also when it is switched off and on again.
 */
export const getPartyOfVoucher = (
  presentParty: Party | undefined,
  party: VoucherParty | undefined,
  { salesDiscounts = [], hasExclusiveDiscount }: BilledTerms,
): VoucherParty | undefined => {
  if (!party) return undefined;
  if (!presentParty) return { salesDiscounts, ...withIds(party) };
  return hasExclusiveDiscount === true && salesDiscounts.length > 0
    ? { ...presentParty, salesDiscounts }
    : presentParty;
};

/** What a bill tells of its party besides its names. */
const billingFields = ['address', 'city', 'state', 'pincode', 'gstin', 'gstPartyType'] as const;

const billedFields = ['name', 'accountName', 'aliasName', ...billingFields] as const;

/**
 * The party of a saved bill: by name, address, state and GST registration the one that was billed, whatever has become of
 * it since, or a corrected narration would tax an old bill anew. Its shipping addresses are those of today.
 */
export const getBilledParty = (
  presentParty: Party | undefined,
  party: VoucherParty | undefined,
  terms: BilledTerms,
): VoucherParty | undefined => {
  const today = getPartyOfVoucher(presentParty, party, terms);
  const isTold = party && billingFields.some((field) => party[field]);
  return isTold
    ? withoutAbsent({
        ...omit(today as VoucherParty, [...billedFields]),
        ...pick(party, billedFields),
        gstBusinessType: party.gstPartyType,
      })
    : today;
};
