import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { companyTask, type Task } from '@/services/task';
import { profileOfNewParty } from './newPartyRequest';
import { addParty } from './addParty';
import { partiesApi } from './partiesApi';
import type { PartyFormState } from './addPartyDetailReducer';
import { profileToFormData } from './partyFormData';
import type { NewPartyRequest, PartyProfile } from './types';

const { parties } = ActionTypes;

/**
 * Counts the changes to the party that is being edited, in the slice `addPartyDetailReducer`. A profile that was
 * requested before the latest change may be outdated or belong to another party, so it is not stored.
 */
export const countFormChange = createRequestCounter();

export const partyFormActions = {
  setPartyDetails:
    (party: PartyFormState): AppTask =>
    (dispatch) => {
      countFormChange();
      dispatch({ type: parties.ADD_PARTY_SET_PARTY_DETAIL, payload: party });
    },

  /** Loads a party into the slice `addPartyDetailReducer` for editing. If that fails, the slice stays as it is. */
  updateAddPartyDetails:
    ({ partyId }: { partyId: string }): Task =>
    (dispatch, getState) => {
      const isLatest = countFormChange();
      return companyTask({
        ask: async (companyId) => requireValue(await partiesApi.getPartyProfile(companyId, partyId)),
        done: (profile) => {
          if (!isLatest()) return;
          const payload = profileToFormData(profile, getState().items.itemsGroupListing);
          dispatch({ type: parties.ADD_PARTY_SET_PARTY_DETAIL, payload });
        },
      });
    },

  clearAddNewPartyFormDetails: (): AppTask => (dispatch) => {
    countFormChange();
    dispatch({ type: parties.CLAER_ADD_NEW_PARTY_DETAIL });
  },

  /**
   * Succeeds once the backend has created the party, even if its profile cannot be loaded afterwards. If the user saw
   * an error message, they would add the party a second time.
   */
  saveNewPartyDetails:
    (request: NewPartyRequest, onSuccess?: () => void, onFailure?: (message: string) => void, form?: object): Task =>
    (dispatch, getState) => {
      const isLatest = countFormChange();
      return companyTask<PartyProfile>({
        ask: async (companyId) => {
          const id = requireValue((await addParty({ companyId, party: request }, form)).id);
          const read = async () => requireValue(await partiesApi.getPartyProfile(companyId, id));
          return read()
            .catch(read)
            .catch(() => profileOfNewParty(id, request));
        },
        done: (party) => {
          const payload = profileToFormData(party, getState().items.itemsGroupListing);
          if (isLatest()) dispatch({ type: parties.ADD_NEW_PARTY_DETAIL_SUCCESS, payload });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: parties.ADD_NEW_PARTY_DETAIL_ERROR });
          onFailure?.(message);
        },
      });
    },
};
