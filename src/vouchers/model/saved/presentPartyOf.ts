import { getPartyDetail } from '@/parties/partyActions';
import { toParty } from '@/parties/party';
import type { Party } from '@/parties/types';
import type { VoucherParty } from '../types';

/**
 * The record of a voucher's party, with the terms that were agreed last, perhaps on another phone. Where it cannot be
 * fetched, what the voucher tells of the party has to do.
 */
export const presentPartyOf = async (party: VoucherParty | undefined): Promise<Party | undefined> => {
  const id = party?.refId || party?.id;
  const record = id && (await getPartyDetail(id).catch(() => undefined));
  return record ? toParty(record) : undefined;
};
