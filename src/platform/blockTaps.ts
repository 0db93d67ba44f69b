import { raiseTapShield } from './tapShield';

/** Covers the longest pause within a double tap, and the time that a new screen takes to slide in. */
const SETTLING_MS = 300;

/**
 * Ignores taps while something moves or opens. Otherwise the second tap of a double tap would press whatever has just
 * appeared under the finger, or repeat the same action.
 */
export const blockTaps = (milliseconds = SETTLING_MS): void => raiseTapShield(milliseconds);
