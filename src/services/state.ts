/**
 * The state of the app. Every reducer declares its own slice here (`declare module '@/services/state'`), so that tasks
 * can read the state without importing the reducers.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the reducers
export interface AppState {}

/** The payload of each action, by type. The reducers declare theirs: see `PayloadsOf`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the reducers
export interface ActionPayloads {}

export interface Action<Payload = unknown> {
  type: string;
  payload?: Payload;
  /**
   * The number of the voucher draft to edit. Without it, the action edits the draft on screen, which may be another one
   * by now.
   */
  draft?: number;
}

/** An action with the payload that the reducers expect for its type. */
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
