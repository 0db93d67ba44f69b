import { signOut } from '@/auth/signOut';
import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import { RELOGIN_TEXT } from '@/services/errors';
import type { PageSource } from '@/services/paging';

/** The businesses that know the signed-in person as one of their parties. */
export const businessPages: PageSource<PartyAppCompany> = {
  load:
    ({ onFailure, ...page }) =>
    (dispatch) =>
      dispatch(
        partyActions.getPartiesListForPatryApp({
          ...page,
          // No screen of the party app offers to sign out, so a token that counts no longer would lock people out.
          onFailure: (message) => {
            onFailure?.(message);
            if (message === RELOGIN_TEXT) void dispatch(signOut(() => undefined));
          },
        }),
      ),
  // The slice lists whatever the app's edition lists: here, what the action above has put there.
  pagesOf: ({ parties: { partiesListData } }) => ({
    ...partiesListData,
    rows: partiesListData.partiesList as PartyAppCompany[],
  }),
};
