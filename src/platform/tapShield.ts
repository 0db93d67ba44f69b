let shieldedUntil = 0;

/** `performance.now` goes on evenly. By the phone's clock, the shield would stay up for an hour if that is set back. */
export const raiseTapShield = (milliseconds: number): void => {
  shieldedUntil = Math.max(shieldedUntil, performance.now() + milliseconds);
};

/** While this is true, the view around the whole app catches every touch. */
export const isTapShieldUp = (): boolean => performance.now() < shieldedUntil;
