import { omit, pick } from 'es-toolkit';
import type { CurrentBalanceReply, Party, PartySalesDiscount } from '@/parties/types';
import type { VoucherParty } from '../types';
import { omitUndefined } from '../omitUndefined';

interface SavedParty {
  data: VoucherParty | null | undefined;
  balanceResp?: CurrentBalanceReply;
}

/**
 * Converts the party of a saved voucher for its draft, with the field names of a party record, and adds its balance.
 */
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

/** Sets both `id` and `refId`, since some functions read one and some the other. A voucher only stores `refId`. */
export const withIds = (party: VoucherParty): VoucherParty => {
  const id = party.refId || party.id || '';
  return { ...party, id, refId: id };
};

interface BilledTerms {
  salesDiscounts?: PartySalesDiscount[];
  hasExclusiveDiscount?: unknown;
}

/**
 * The party's current record, or what the voucher stores about the party if the record is missing. If the voucher was
 * saved with a party discount, its own terms replace the current ones, so that switching the discount off and on again
 * does not change it.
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

/** What a bill stores about its party besides the names. */
const billingFields = ['address', 'city', 'state', 'pincode', 'gstin', 'gstPartyType'] as const;

const billedFields = ['name', 'accountName', 'aliasName', ...billingFields] as const;

/**
 * The party of a saved bill. Its name, address, state and GST registration stay as billed, because the current ones
 * could change the tax of an old bill when the user only corrects its narration. Everything else, such as shipping
 * addresses, comes from the party's current record.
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
