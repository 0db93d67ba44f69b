/**
 * The application state, as far as the ground floors know it: every reducer adds its own slice here
 * (`declare module '@/services/state'`), so that tasks can read the state without importing upwards.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the reducers
export interface AppState {}

/** The only means of changing the state. */
export interface Action<Payload = unknown> {
  type: string;
  payload?: Payload;
}

/** An asynchronous task: what most action creators return. */
export type AppTask<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Result;

export interface AppDispatch {
  <Result>(task: AppTask<Result>): Result;
  <Dispatched extends Action<never> | Action>(action: Dispatched): Dispatched;
}
