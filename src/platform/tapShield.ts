let shieldedUntil = 0;

export const raiseTapShield = (milliseconds: number): void => {
  shieldedUntil = Math.max(shieldedUntil, Date.now() + milliseconds);
};

/** While this is true, the view around the whole app catches every touch. */
export const isTapShieldUp = (): boolean => Date.now() < shieldedUntil;
