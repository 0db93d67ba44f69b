import type { VoucherParty } from '../types';
import { withoutAbsent } from '../withoutAbsent';

/** The party as a voucher keeps it. */
export const mapParty = (party: VoucherParty | null | undefined) =>
  party
    ? withoutAbsent({
        refId: party.id || party.refId,
        name: party.name,
        accountName: party.name,
        aliasName: party.aliasName,
        address: party.address,
        city: party.city,
        state: party.state,
        pincode: party.pincode,
        gstin: party.gstin,
        gstPartyType: party.gstBusinessType || party.gstPartyType,
      })
    : undefined;
