import { AppStrings } from '@/resources/AppStrings';
import type { VoucherParty } from '../types';
import { omitUndefined } from '../omitUndefined';

/** The party as a voucher stores it. */
export const mapParty = (party: VoucherParty | null | undefined) => {
  if (!party) return undefined;
  const gstPartyType = party.gstBusinessType || party.gstPartyType;
  return omitUndefined({
    refId: party.id || party.refId,
    name: party.name,
    accountName: party.name,
    aliasName: party.aliasName,
    address: party.address,
    city: party.city,
    state: party.state,
    pincode: party.pincode,
    // The record of a party that is no longer registered keeps its GSTIN, in case it registers again. New vouchers
    // leave it out.
    gstin: gstPartyType === AppStrings.unregisteredBusinessKey ? '' : party.gstin,
    gstPartyType,
  });
};
