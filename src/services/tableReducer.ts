import { createReducer, type Draft, type PayloadAction, type Reducer } from '@reduxjs/toolkit';

/** What one action changes: the draft of the slice in place, or a whole new slice as the result. */
type Change<State> = (state: Draft<State>, payload: never) => State | Draft<State> | void;

/** By action type, for the changes that take a payload. */
type Payloads<Table> = {
  [Type in keyof Table as Table[Type] extends (state: never) => unknown ? never : Type]: Table[Type] extends (
    state: never,
    payload: infer Payload,
  ) => unknown
    ? Payload
    : never;
};

export type TableReducer<State, Table> = Reducer<State> & { payloads?: Payloads<Table> };

/**
 * What the actions of a reducer carry. Added to `ActionPayloads`, it lets the compiler check who dispatches them:
 *
 *   declare module '@/services/state' {
 *     interface ActionPayloads extends PayloadsOf<typeof partiesReducer> {}
 *   }
 */
export type PayloadsOf<Of extends { payloads?: object }> = NonNullable<Of['payloads']>;

/** A slice's reducer, written as a table from action type to change. Any other action leaves the slice as it is. */
export const tableReducer = <State, Table extends Record<string, Change<State>>>(
  initialState: State | (() => State),
  table: Table,
): TableReducer<State, Table> =>
  createReducer(initialState as () => State, (builder) => {
    for (const [type, change] of Object.entries(table)) {
      builder.addCase(type, (state, { payload }: PayloadAction<never>) => change(state, payload));
    }
  });
