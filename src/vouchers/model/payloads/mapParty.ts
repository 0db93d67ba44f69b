import { AppStrings } from '@/resources/AppStrings';
import type { VoucherParty } from '../types';
import { withoutAbsent } from '../withoutAbsent';

/** The party as a voucher keeps it. */
export const mapParty = (party: VoucherParty | null | undefined) => {
  if (!party) return undefined;
  const gstPartyType = party.gstBusinessType || party.gstPartyType;
  return withoutAbsent({
    refId: party.id || party.refId,
    name: party.name,
    accountName: party.name,
    aliasName: party.aliasName,
    address: party.address,
    city: party.city,
    state: party.state,
    pincode: party.pincode,
    // The number of a registration that has ended stays with the party, for when it is registered again.
    gstin: gstPartyType === AppStrings.unregisteredBusinessKey ? '' : party.gstin,
    gstPartyType,
  });
};
