/**
 * Counts sign-outs and company switches. Both empty the state, but requests sent before may still be answered: a late
 * reply is stored only if the user, or the company, is still the same.
 */
const resets = { user: 0, company: 0 };

export type ResetScope = keyof typeof resets;

export const countReset = (scope: ResetScope): void => {
  if (scope === 'user') resets.user += 1;
  resets.company += 1;
};

/** Remembers the current user or company. The returned function tells whether that is still the same. */
export const createResetCheck = (scope: ResetScope): (() => boolean) => {
  const then = resets[scope];
  return () => then === resets[scope];
};
