import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import type { PageSource } from '@/services/paging';

/** The businesses that know the signed-in person as one of their parties. */
export const businessPages: PageSource<PartyAppCompany> = {
  load: partyActions.getPartiesListForPatryApp,
  // The slice lists whatever the app's edition lists: here, what the action above has put there.
  pagesOf: ({ parties: { partiesListData } }) => ({
    ...partiesListData,
    rows: partiesListData.partiesList as PartyAppCompany[],
  }),
};
