/**
 * Sign-out and company switch empty the state, but loads that were started before still hold `dispatch`.
 * Whoever stores a late reply asks first whether the user, or the company, is still the one it was asked for.
 */
const resets = { user: 0, company: 0 };

export type ResetScope = keyof typeof resets;

export const countReset = (scope: ResetScope): void => {
  if (scope === 'user') resets.user += 1;
  resets.company += 1;
};

/** Remembers the present user or company; the returned question is answered with false once it has changed. */
export const sinceLastReset = (scope: ResetScope): (() => boolean) => {
  const then = resets[scope];
  return () => then === resets[scope];
};
