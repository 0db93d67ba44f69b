import { ActionTypes } from '@/services/ActionTypes';
import { appendPage, type PageOptions } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { InternalNote, InternalNotePage } from './types';

export interface InternalNotesState {
  /** The notes about one party, newest first. */
  internalNotesList: InternalNote[];
  totalPages: number;
  loadedBy?: string;
}

declare module '@/services/state' {
  interface AppState {
    internalNotes: InternalNotesState;
  }
  interface ActionPayloads extends PayloadsOf<typeof internalNotesReducer> {}
}

const initialState: InternalNotesState = { internalNotesList: [], totalPages: 0 };

export const internalNotesReducer = tableReducer(initialState, {
  [ActionTypes.parties.GET_INTERNAL_NOTES_SUCCESS]: (
    state,
    { data, totalPages, clear, loadedBy }: InternalNotePage & Pick<PageOptions, 'clear' | 'loadedBy'>,
  ) => {
    if (clear) state.internalNotesList = data;
    else appendPage(state.internalNotesList, data);
    Object.assign(state, { totalPages, loadedBy });
  },
});
