/**
 * The application state, as far as the ground floors know it: every reducer adds its own slice here
 * (`declare module '@/services/state'`), so that tasks can read the state without importing upwards.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the reducers
export interface AppState {}

/** What the actions carry, by type. The reducers add theirs, see `PayloadsOf`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the reducers
export interface ActionPayloads {}

/** The only means of changing the state. */
export interface Action<Payload = unknown> {
  type: string;
  payload?: Payload;
  /** The voucher draft that it is meant for, when another voucher may have been opened over it. */
  draft?: number;
}

/** An action that carries what the reducers of its type take. */
export type ActionOf<Type extends string> = { type: Type } & (Type extends keyof ActionPayloads
  ? undefined extends ActionPayloads[Type]
    ? { payload?: ActionPayloads[Type] }
    : { payload: ActionPayloads[Type] }
  : { payload?: unknown });

/** An asynchronous task: what most action creators return. */
export type AppTask<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Result;

export interface AppDispatch {
  <Result>(task: AppTask<Result>): Result;
  <Type extends string>(action: ActionOf<Type>): ActionOf<Type>;
}
