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
  time: number;
  on?: Element | null;
}

/** The press in progress. */
let press: Press | undefined;
/** Kept after its end, to recognise a double tap. */
let lastPress: Press | undefined;

/**
 * Two taps are a double tap if they are at most this far apart. At `pointerdown`, the browser's own count (`detail`) is
 * not known yet.
 */
const DOUBLE_TAP_MS = 400;
const DOUBLE_TAP_PIXELS = 30;

/**
 * A form may scroll as soon as a field is tapped. The second tap of a double tap would then hit the next field, and a new
 * price would become a discount. This returns the field that was tapped first, if it has moved away.
 */
const fieldOfDoubleTap = (x: number, y: number, time: number) => {
  if (!lastPress || time - lastPress.time > DOUBLE_TAP_MS) return undefined;
  if (Math.hypot(x - lastPress.x, y - lastPress.y) > DOUBLE_TAP_PIXELS) return undefined;
  const { on } = lastPress;
  if (!on?.matches('input, textarea') || on !== document.activeElement) return undefined;
  return document.elementsFromPoint(lastPress.x, lastPress.y).includes(on) ? undefined : on;
};

const startPress = ({ timeStamp, clientX: x, clientY: y }: PointerEvent) => {
  // A busy browser may handle a touch late, after the timer that removes the shield. So the time of the touch itself
  // decides.
  const isShielded = unseen > 0 || timeStamp < shieldedUntil;
  if (!isShielded) {
    shield.remove();
    hadMovedBeforePress = hasMovedSincePress;
    hasMovedSincePress = false;
  }
  const fieldTappedTwice = isShielded ? undefined : fieldOfDoubleTap(x, y, timeStamp);
  press = { x, y, time: timeStamp, on: isShielded ? shield : (fieldTappedTwice ?? pressableAt(x, y)) };
  // The second tap does not extend the time. If the user goes on tapping, the taps soon reach what is there now.
  if (!fieldTappedTwice) lastPress = press;
};

/** Whether the press belongs to another element than the one under the finger, which browsers would press and focus. */
const isMisdirected = ({ x, y, on }: Press) => on !== pressableAt(x, y);

const cancel = (event: MouseEvent) => {
  event.preventDefault();
  event.stopImmediatePropagation();
};

/**
 * As on a phone, a press goes to the element that it began on. Otherwise a list that grows during the press would lose
 * it, or pass it to another row.
 */
const endPress = (event: MouseEvent) => {
  const start = press;
  press = undefined;
  // Clicks made by the keyboard or by code involve no finger.
  if (!start || !event.isTrusted || event.detail === 0 || !isMisdirected(start)) return;
  cancel(event);
  const { on } = start;
  if (!(on instanceof HTMLElement) || !isDrawn(on)) return;
  if (on.matches('input, textarea')) on.focus();
  on.dispatchEvent(new MouseEvent('click', event));
};

window.addEventListener('pointerdown', startPress, true);
// A touch that scrolls is no tap.
window.addEventListener('pointercancel', () => (lastPress = undefined), true);
// A touch beside a dialog closes it before there is a click that could be cancelled.
window.addEventListener('touchstart', (event) => press?.on === shield && event.stopImmediatePropagation(), true);
window.addEventListener('mousedown', (event) => press && isMisdirected(press) && cancel(event), true);
// Chrome sometimes sets the caret only when a press ends, and then focuses the field under the finger. The event itself
// goes on, as pressed widgets wait for it.
window.addEventListener('mouseup', (event) => press && isMisdirected(press) && event.preventDefault(), true);
window.addEventListener('click', endPress, true);
