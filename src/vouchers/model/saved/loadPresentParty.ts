import { getPartyDetail } from '@/parties/partyActions';
import { toParty } from '@/parties/party';
import type { Party } from '@/parties/types';
import type { VoucherParty } from '../types';

/**
 * Loads the current record of a voucher's party, whose terms may have been changed on another phone. If that fails,
 * callers use what the voucher stores about the party.
 */
export const loadPresentParty = async (party: VoucherParty | undefined): Promise<Party | undefined> => {
  const id = party?.refId || party?.id;
  const record = id && (await getPartyDetail(id).catch(() => undefined));
  return record ? toParty(record) : undefined;
};
