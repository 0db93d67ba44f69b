import { getPartyDetail } from '@/parties/partyActions';
import { getPartyForId, toParty } from '@/parties/party';
import type { Party } from '@/parties/types';
import type { VoucherParty } from '../types';

/**
 * The loaded parties and the voucher's own: the list may hold its first page only. A party that cannot be fetched stays
 * away, and what the voucher tells of it has to do.
 */
export const withPartyOfVoucher = async (parties: Party[], party: VoucherParty | undefined): Promise<Party[]> => {
  const id = party?.refId || party?.id;
  if (!id || parties.some((listed) => getPartyForId(listed, id))) return parties;
  const record = await getPartyDetail(id).catch(() => undefined);
  return record ? [...parties, toParty(record)] : parties;
};
