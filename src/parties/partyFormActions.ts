import { ActionTypes } from '@/services/ActionTypes';
import { countRequests } from '@/services/latestRequest';
import { present } from '@/services/refusal';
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
 * Counts whatever fills, changes or empties the form store. A profile that was asked for before the last of these tells
 * of another party, or of what this one was.
 */
export const countFormChange = countRequests();

/** Which party the form store holds. */
export const partyFormActions = {
  setPartyDetails:
    (party: PartyFormState): AppTask =>
    (dispatch) => {
      countFormChange();
      dispatch({ type: parties.ADD_PARTY_SET_PARTY_DETAIL, payload: party });
    },

  /** Without a reply the store keeps what it has. */
  updateAddPartyDetails:
    ({ partyId }: { partyId: string }): Task =>
    (dispatch, getState) => {
      const isLatest = countFormChange();
      return companyTask({
        ask: async (companyId) => present(await partiesApi.getPartyProfile(companyId, partyId)),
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

  /** Once the server has named the new party it is there: a failure told after that would make the user enter it twice. */
  saveNewPartyDetails:
    (request: NewPartyRequest, onSuccess?: () => void, onFailure?: (message: string) => void, form?: object): Task =>
    (dispatch, getState) => {
      const isLatest = countFormChange();
      return companyTask<PartyProfile>({
        ask: async (companyId) => {
          const id = present((await addParty({ companyId, party: request }, form)).id);
          const read = async () => present(await partiesApi.getPartyProfile(companyId, id));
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
