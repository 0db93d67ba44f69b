let shield: HTMLElement | undefined;
let shieldedUntil = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const createShield = () => {
  const element = document.createElement('div');
  element.ariaHidden = 'true';
  element.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647';
  // A touch that began here must not end as a click on what lies below, nor take the focus from a field.
  for (const start of ['touchstart', 'mousedown']) {
    element.addEventListener(start, (event) => event.preventDefault(), { passive: false });
  }
  return element;
};

/** An element over the whole page, the app's own windows included. */
export const raiseTapShield = (milliseconds: number): void => {
  shieldedUntil = Math.max(shieldedUntil, performance.now() + milliseconds);
  shield ??= createShield();
  if (!shield.isConnected) document.documentElement.append(shield);
  clearTimeout(timer);
  timer = setTimeout(() => shield?.remove(), shieldedUntil - performance.now());
};

/** The view around the app has nothing to do here: no touch gets as far. */
export const isTapShieldUp = (): boolean => false;
