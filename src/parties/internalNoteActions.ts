import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { countRequests } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { type Callbacks, companyTask, type FormCallbacks, type Task } from '@/services/task';
import { partiesApi } from './partiesApi';
import type { InternalNote, NewInternalNote } from './types';

const { parties } = ActionTypes;

const countNotesRequest = countRequests();

const addNote = createOnce({
  create: (request: { companyId: string; data: NewInternalNote }, key) => partiesApi.addInternalNotes(request, key),
  correct: async ({ id = '' }, { companyId, data }) => {
    await partiesApi.updateInternalNotes({ companyId, internalNoteId: id, data });
    return { id };
  },
});

/** A change that the state keeps nothing of: the screen loads the notes anew. */
const changeNotes =
  ({ onSuccess, onFailure }: Callbacks, ask: (companyId: string) => Promise<unknown>): Task =>
  () =>
    companyTask({ ask, done: () => onSuccess?.(), failed: onFailure });

export const internalNoteActions = {
  getInternalNotes:
    ({ partyId, page = 1, clear = true, loadedBy, onSuccess, onFailure }: PageOptions & { partyId: string }): Task =>
    (dispatch) => {
      const isLatest = countNotesRequest();
      return companyTask({
        ask: (companyId) => partiesApi.getInternalNotes({ companyId, partyId, page }),
        done: (notes) => {
          if (isLatest())
            dispatch({ type: parties.GET_INTERNAL_NOTES_SUCCESS, payload: { ...notes, clear, loadedBy } });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: parties.GET_INTERNAL_NOTES_FAILURE, payload: { error: message } });
        },
      });
    },

  addInternalNotes: ({ data, form, ...callbacks }: FormCallbacks & { data: NewInternalNote }): Task =>
    changeNotes(callbacks, (companyId) => addNote({ companyId, data }, form)),

  updateInternalNotes: ({
    internalNoteId,
    data,
    ...callbacks
  }: Callbacks & { internalNoteId: string; data: InternalNote }): Task =>
    changeNotes(callbacks, (companyId) => partiesApi.updateInternalNotes({ companyId, internalNoteId, data })),

  deleteInternalNotes: ({ internalNoteId, ...callbacks }: Callbacks & { internalNoteId: string }): Task =>
    changeNotes(callbacks, (companyId) => partiesApi.deleteInternalNotes({ companyId, internalNoteId })),
};
