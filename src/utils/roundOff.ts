/**
 * Multiplies by a power of ten by moving the decimal point in the written number, because a multiplication would not be
 * exact.
 */
const movePoint = (value: number, places: number): number => {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/**
 * Rounds the amount as it is written: 1.005 gives 1.01, although the computer stores a number slightly below 1.005.
 * Halves are rounded up, also for negative amounts: -1.005 gives -1.
 */
export const round = (amount: number | string, places: number): number => {
  const value = Number(amount);
  const factor = 10 ** places;
  const scaled = value * factor;
  if (Math.abs(scaled) < 1e11) {
    const below = Math.floor(scaled);
    const fraction = scaled - below;
    // Up to this size, `scaled` is off by less than 1e-4, which matters only near a half. There, the value is compared
    // with the half itself. If it is lower, the last line rounds it by its written digits. Adding 0 turns -0 into 0.
    if (fraction < 0.4999) return below / factor + 0;
    if (fraction > 0.5001 || value >= (below + 0.5) / factor) return (below + 1) / factor + 0;
  }
  return movePoint(Math.round(movePoint(value, places)), -places);
};

/** Rounds an amount of money to whole paise. */
export const roundOff = (amount: number | string): number => round(amount, 2);
