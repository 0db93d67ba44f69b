import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import type { PageSource } from '@/services/paging';

/** The businesses that have the signed-in user among their parties. */
export const businessPages: PageSource<PartyAppCompany> = {
  load: partyActions.getPartiesListForPatryApp,
  // The main app stores its list of parties in this slice, the party app its list of businesses.
  pagesOf: ({ parties: { partiesListData } }) => ({
    ...partiesListData,
    rows: partiesListData.partiesList as PartyAppCompany[],
  }),
};
