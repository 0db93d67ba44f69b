import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import type { PageSource } from '@/services/paging';

/** The businesses that have the signed-in user among their parties. */
export const businessPages: PageSource<PartyAppCompany> = {
  load: partyActions.getPartiesListForPatryApp,
  // In the main app this slice lists parties, in the party app businesses.
  pagesOf: ({ parties: { partiesListData } }) => ({
    ...partiesListData,
    rows: partiesListData.partiesList as PartyAppCompany[],
  }),
};
