import { isDrawn } from './screenFocus.web';

/** An invisible element that covers the whole page, including the app's dialogs. */
const shield = document.createElement('div');
shield.ariaHidden = 'true';
shield.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647; touch-action: none';

let shieldedUntil = 0;
/** How many calls of `raiseTapShield` are still waiting for the browser to draw what has moved. */
let unseen = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
let hasMovedSincePress = false;
let hadMovedBeforePress = false;

/** Whether something on the screen has moved or opened between the previous press and this one. */
export const hasScreenMovedSinceLastPress = (): boolean => hadMovedBeforePress;

/** Calls back once the user can see the latest changes, which takes a while on a slow phone. */
const whenSeen = (callback: () => void) => requestAnimationFrame(() => requestAnimationFrame(callback));

export const raiseTapShield = (milliseconds: number): void => {
  if (!shield.isConnected) document.documentElement.append(shield);
  clearTimeout(timer);
  hasMovedSincePress = true;
  unseen += 1;
  whenSeen(() => {
    unseen -= 1;
    shieldedUntil = Math.max(shieldedUntil, performance.now() + milliseconds);
    clearTimeout(timer);
    if (!unseen) timer = setTimeout(() => shield.remove(), shieldedUntil - performance.now());
  });
};

/** Not needed in a browser, where the shield element catches the touches before they reach the app. */
export const isTapShieldUp = (): boolean => false;

/**
 * The elements that users press. Their contents may be rendered again during a press, so its start and end are compared
 * by these elements.
 */
const PRESSABLE = 'a, button, input, label, select, textarea, [tabindex]';

const pressableAt = (x: number, y: number) => document.elementFromPoint(x, y)?.closest(PRESSABLE);

interface Press {
  x: number;
  y: number;
  on?: Element | null;
}

let press: Press | undefined;

const startPress = ({ timeStamp, clientX: x, clientY: y }: PointerEvent) => {
  // A busy browser may handle a touch late, after the timer that removes the shield. So the time of the touch itself
  // decides.
  const isShielded = unseen > 0 || timeStamp < shieldedUntil;
  if (!isShielded) {
    shield.remove();
    hadMovedBeforePress = hasMovedSincePress;
    hasMovedSincePress = false;
  }
  press = { x, y, on: isShielded ? shield : pressableAt(x, y) };
};

/**
 * When the finger lifts, browsers press and focus the element under it. If the finger first touched another element,
 * this cancels the event and returns true.
 */
const cancelIfMisdirected = (event: MouseEvent, { x, y, on }: Press) => {
  if (on === pressableAt(x, y)) return false;
  event.preventDefault();
  event.stopImmediatePropagation();
  return true;
};

/**
 * As on a phone, a press goes to the element that the finger touched first. Otherwise a list that grows during the
 * press would lose it, or pass it to another row.
 */
const endPress = (event: MouseEvent) => {
  const start = press;
  press = undefined;
  // Clicks made by the keyboard or by code involve no finger.
  if (!start || !event.isTrusted || event.detail === 0 || !cancelIfMisdirected(event, start)) return;
  const { on } = start;
  if (!(on instanceof HTMLElement) || !isDrawn(on)) return;
  if (on.matches('input, textarea')) on.focus();
  on.dispatchEvent(new MouseEvent('click', event));
};

window.addEventListener('pointerdown', startPress, true);
// A touch beside a dialog closes it before there is a click that could be cancelled.
window.addEventListener('touchstart', (event) => press?.on === shield && event.stopImmediatePropagation(), true);
window.addEventListener('mousedown', (event) => press && cancelIfMisdirected(event, press), true);
window.addEventListener('click', endPress, true);
