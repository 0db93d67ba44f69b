/** A phone has the whole app already: nothing needs to be fetched while it is idle. */
export const whenIdle =
  (_run: () => void): (() => void) =>
  () => {};
