import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { type FilledForm, sendChanges } from '@/services/sendChanges';
import { type Callbacks, companyTask, type FormCallbacks, type Task } from '@/services/task';
import { partiesApi } from './partiesApi';
import type { InternalNote, NewInternalNote } from './types';

const { parties } = ActionTypes;

const countNotesRequest = createRequestCounter();

const addNote = createOnce({
  create: (request: { companyId: string; data: NewInternalNote }, key) => partiesApi.addInternalNotes(request, key),
});

/** Adds, updates or deletes a note. The notes in the store stay as they are: the screen reloads them afterwards. */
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
    filledWith,
    ...callbacks
  }: Callbacks & Pick<FilledForm<InternalNote>, 'data' | 'filledWith'> & { internalNoteId: string }): Task =>
    changeNotes(callbacks, (companyId) =>
      sendChanges({ data, filledWith }, async (changes, replaces) => {
        // An unchanged text is not sent, because it could overwrite a change made on another phone.
        if (!('comment' in changes)) return;
        await partiesApi.updateInternalNotes({ companyId, internalNoteId, data: { ...data, replaces } });
      }),
    ),

  deleteInternalNotes: ({ internalNoteId, ...callbacks }: Callbacks & { internalNoteId: string }): Task =>
    changeNotes(callbacks, (companyId) => partiesApi.deleteInternalNotes({ companyId, internalNoteId })),
};
