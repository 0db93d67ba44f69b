import { isDrawn } from './screenFocus.web';

let shield: HTMLElement | undefined;
let shieldedUntil = 0;
/** How many things have moved that the user does not see yet. */
let unseen = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const createShield = () => {
  const element = document.createElement('div');
  element.ariaHidden = 'true';
  element.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647; touch-action: none';
  return element;
};

/** Calls back once the user sees what has just been drawn: on a slow phone that takes a while. */
const whenSeen = (callback: () => void) => requestAnimationFrame(() => requestAnimationFrame(callback));

/** An element over the whole page, the app's own windows included. */
export const raiseTapShield = (milliseconds: number): void => {
  shield ??= createShield();
  if (!shield.isConnected) document.documentElement.append(shield);
  clearTimeout(timer);
  unseen += 1;
  whenSeen(() => {
    unseen -= 1;
    shieldedUntil = Math.max(shieldedUntil, performance.now() + milliseconds);
    clearTimeout(timer);
    if (!unseen) timer = setTimeout(() => shield?.remove(), shieldedUntil - performance.now());
  });
};

/** The view around the app has nothing to do here: no touch gets as far. */
export const isTapShieldUp = (): boolean => false;

interface Press {
  x: number;
  y: number;
  /** What the finger came down on, from the innermost element outwards. The shield leaves it nothing. */
  on: Element[];
}

let press: Press | undefined;

const withParents = (element: Element | null): Element[] =>
  element ? [element, ...withParents(element.parentElement)] : [];

const startPress = ({ timeStamp, clientX: x, clientY: y }: PointerEvent) => {
  // A busy browser comes late to fingers and to the timer, in any order: what counts is when the finger came down.
  const isShielded = unseen > 0 || timeStamp < shieldedUntil;
  if (!isShielded) shield?.remove();
  press = { x, y, on: isShielded ? [] : withParents(document.elementFromPoint(x, y)) };
};

const take = (event: Event) => {
  if (press?.on.length !== 0) return;
  event.stopImmediatePropagation();
  // Else the field that one is in would lose the focus.
  if (event.type === 'mousedown') event.preventDefault();
};

/** How far a finger slips without meaning to. */
const SLIP = 10;

/**
 * As on a phone, a press counts for what the finger came down on. The browser asks what lies there once it lifts: a list
 * that grows has moved by then, and the press would be lost, or go to another row.
 */
const endPress = (event: MouseEvent) => {
  const start = press;
  press = undefined;
  // Keys press without a finger, and one that slides away takes its press back.
  if (!start || !event.isTrusted || event.detail === 0) return;
  const { x, y, on } = start;
  if (Math.hypot(event.clientX - x, event.clientY - y) > SLIP) return;
  if (on[0] && on[0] === document.elementFromPoint(x, y)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  on.find(isDrawn)?.dispatchEvent(new MouseEvent('click', event));
};

window.addEventListener('pointerdown', startPress, true);
for (const part of ['touchstart', 'touchend', 'mousedown', 'mouseup']) {
  window.addEventListener(part, take, { capture: true, passive: part.startsWith('touch') });
}
window.addEventListener('click', endPress, true);
