import { createReducer, type Draft, type PayloadAction, type Reducer } from '@reduxjs/toolkit';

/** Changes the slice for one action, either by editing the draft or by returning a new slice. */
type Change<State> = (state: Draft<State>, payload: never) => State | Draft<State> | void;

/** The payload types, by action type. Changes without a payload are left out. */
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
 * The payloads of a reducer's actions. Added to `ActionPayloads`, they let the compiler check every dispatch:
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
