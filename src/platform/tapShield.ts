let shieldedUntil = 0;

export const raiseTapShield = (milliseconds: number): void => {
  shieldedUntil = Math.max(shieldedUntil, Date.now() + milliseconds);
};

/** Asked by the view around the whole app, which takes each touch itself as long as the shield is up. */
export const isTapShieldUp = (): boolean => Date.now() < shieldedUntil;
