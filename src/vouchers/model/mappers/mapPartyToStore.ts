import { omit, pick } from 'es-toolkit';
import type { CurrentBalanceReply, Party, PartySalesDiscount } from '@/parties/types';
import type { VoucherParty } from '../types';
import { omitUndefined } from '../omitUndefined';

interface SavedParty {
  data: VoucherParty | null | undefined;
  balanceResp?: CurrentBalanceReply;
}

/** The party of a saved voucher for a draft, with the field names of a party record and its balance. */
export const mapPartyToStore = ({ data, balanceResp }: SavedParty): VoucherParty | undefined =>
  data
    ? omitUndefined({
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

/** A voucher stores only a `refId` for its party. Some functions read that, others `id`. */
export const withIds = (party: VoucherParty): VoucherParty => {
  const id = party.refId || party.id || '';
  return { ...party, id, refId: id };
};

interface BilledTerms {
  salesDiscounts?: PartySalesDiscount[];
  hasExclusiveDiscount?: unknown;
}

/**
 * The current record of a voucher's party, or what the voucher stores about it if there is no record. If the voucher
 * has granted a party discount, its terms stay, even when the user switches the discount off and on again.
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

/** What a bill stores about its party, apart from its names. */
const billingFields = ['address', 'city', 'state', 'pincode', 'gstin', 'gstPartyType'] as const;

const billedFields = ['name', 'accountName', 'aliasName', ...billingFields] as const;

/**
 * The party of a saved bill, with the name, address, state and GST registration that were billed: with the current
 * ones, a corrected narration would change the tax of an old bill. Everything else, such as shipping addresses, is
 * current.
 */
export const getBilledParty = (
  presentParty: Party | undefined,
  party: VoucherParty | undefined,
  terms: BilledTerms,
): VoucherParty | undefined => {
  const currentParty = getPartyOfVoucher(presentParty, party, terms);
  const hasBillingDetails = party && billingFields.some((field) => party[field]);
  return hasBillingDetails
    ? omitUndefined({
        ...omit(currentParty as VoucherParty, [...billedFields]),
        ...pick(party, billedFields),
        gstBusinessType: party.gstPartyType,
      })
    : currentParty;
};
