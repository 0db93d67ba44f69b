import { isDrawn } from './screenFocus.web';

/** Lies over the whole page, the app's own windows included. */
const shield = document.createElement('div');
shield.ariaHidden = 'true';
shield.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647; touch-action: none';

let shieldedUntil = 0;
/** How many things have moved that the user does not see yet. */
let unseen = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
let hasMoved = false;
let hadMoved = false;

/** Whether something has moved or opened between the press before and the moment when the finger came down. */
export const hadMovedBefore = (): boolean => hadMoved;

/** Calls back once the user sees what has just been drawn: on a slow phone that takes a while. */
const whenSeen = (callback: () => void) => requestAnimationFrame(() => requestAnimationFrame(callback));

export const raiseTapShield = (milliseconds: number): void => {
  if (!shield.isConnected) document.documentElement.append(shield);
  clearTimeout(timer);
  hasMoved = true;
  unseen += 1;
  whenSeen(() => {
    unseen -= 1;
    shieldedUntil = Math.max(shieldedUntil, performance.now() + milliseconds);
    clearTimeout(timer);
    if (!unseen) timer = setTimeout(() => shield.remove(), shieldedUntil - performance.now());
  });
};

/** The view around the app has nothing to do here: no touch gets as far. */
export const isTapShieldUp = (): boolean => false;

/** What stands in it may be drawn anew before the finger lifts. */
const PRESSABLE = 'a, button, input, label, select, textarea, [tabindex]';

const pressableAt = (x: number, y: number) => document.elementFromPoint(x, y)?.closest(PRESSABLE);

interface Press {
  x: number;
  y: number;
  on?: Element | null;
}

let press: Press | undefined;

const startPress = ({ timeStamp, clientX: x, clientY: y }: PointerEvent) => {
  // A busy browser comes late to fingers and to the timer, in any order: what counts is when the finger came down.
  const isShielded = unseen > 0 || timeStamp < shieldedUntil;
  if (!isShielded) {
    shield.remove();
    hadMoved = hasMoved;
    hasMoved = false;
  }
  press = { x, y, on: isShielded ? shield : pressableAt(x, y) };
};

/** The browser asks what lies under a finger once it lifts, for the focus too. Whether that is no longer what it came down on. */
const takeMisled = (event: MouseEvent, { x, y, on }: Press) => {
  if (on === pressableAt(x, y)) return false;
  event.preventDefault();
  event.stopImmediatePropagation();
  return true;
};

/**
 * As on a phone, a press counts for what the finger came down on. A list that grows has moved by the time it lifts, and the
 * press would be lost, or go to another row.
 */
const endPress = (event: MouseEvent) => {
  const start = press;
  press = undefined;
  // Keys press without a finger.
  if (!start || !event.isTrusted || event.detail === 0 || !takeMisled(event, start)) return;
  const { on } = start;
  if (!(on instanceof HTMLElement) || !isDrawn(on)) return;
  if (on.matches('input, textarea')) on.focus();
  on.dispatchEvent(new MouseEvent('click', event));
};

window.addEventListener('pointerdown', startPress, true);
window.addEventListener('mousedown', (event) => press && takeMisled(event, press), true);
window.addEventListener('click', endPress, true);
