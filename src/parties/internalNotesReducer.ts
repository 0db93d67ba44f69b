import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { InternalNote, InternalNotePage } from './types';

export interface InternalNotesState {
  /** Of the page last loaded. */
  internalNotesList: InternalNote[];
  totalPages: number;
}

declare module '@/services/state' {
  interface AppState {
    internalNotes: InternalNotesState;
  }
  interface ActionPayloads extends PayloadsOf<typeof internalNotesReducer> {}
}

const initialState: InternalNotesState = { internalNotesList: [], totalPages: 0 };

export const internalNotesReducer = tableReducer(initialState, {
  [ActionTypes.parties.GET_INTERNAL_NOTES_SUCCESS]: (_state, { data, totalPages }: InternalNotePage) => ({
    internalNotesList: data,
    totalPages,
  }),
});
