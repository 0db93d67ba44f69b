import { createReducer, type Draft, type PayloadAction } from '@reduxjs/toolkit';

/** What one action changes: the draft of the slice in place, or a whole new slice as the result. */
type Change<State> = (state: Draft<State>, payload: never) => State | Draft<State> | void;

/** A slice's reducer, written as a table from action type to change. Any other action leaves the slice as it is. */
export const tableReducer = <State>(initialState: State | (() => State), table: Record<string, Change<State>>) =>
  createReducer(initialState as () => State, (builder) => {
    for (const [type, change] of Object.entries(table)) {
      builder.addCase(type, (state, { payload }: PayloadAction<never>) => change(state, payload));
    }
  });
