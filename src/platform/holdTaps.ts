import { raiseTapShield } from './tapShield';

/** As long as two taps lie apart that were meant as one, and as a phone takes to move a screen. */
const SETTLING_MS = 300;

/**
 * Whatever moves or opens takes no taps until it stands. Else the second of two quick ones would press what has just
 * come up under the finger, or ask for the same thing again.
 */
export const holdTaps = (milliseconds = SETTLING_MS): void => raiseTapShield(milliseconds);
