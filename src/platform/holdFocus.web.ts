import type { View } from 'react-native';
import { findFocus } from './screenFocus.web';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex="0"]';

/** Keeps the Tab key within a panel that lies over the screen; the result hands the focus back. */
export const holdFocus = (panel: View | null, onEscape: () => void): (() => void) => {
  // In a browser a view is its element.
  const element = panel as unknown as HTMLElement | null;
  if (!element) return () => {};

  /** Also when what had the focus has gone. Something else may lie over the panel. */
  const hasFocus = () => {
    const now = document.activeElement;
    return !now || now.contains(element) || element.contains(now);
  };

  const onKeyDown = (event: KeyboardEvent) => {
    if (!hasFocus()) return;
    if (event.key === 'Escape') return onEscape();
    if (event.key !== 'Tab') return;

    const stops = Array.from(element.querySelectorAll<HTMLElement>(FOCUSABLE)).filter(
      (stop) => stop.offsetParent && stop.tabIndex >= 0,
    );
    const [first, last] = event.shiftKey ? [stops.at(-1), stops[0]] : [stops[0], stops.at(-1)];
    const now = document.activeElement;
    const isWithin = now !== element && element.contains(now);
    if (first && isWithin && now !== last) return;
    event.preventDefault();
    first?.focus();
  };

  const before = document.activeElement;
  // On its way down: a text field lets no key up again.
  document.addEventListener('keydown', onKeyDown, true);
  element.focus({ preventScroll: true });
  return () => {
    document.removeEventListener('keydown', onKeyDown, true);
    if (!hasFocus() && document.activeElement !== document.body) return;
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    findFocus();
  };
};

/** The field, or the new screen, that has asked for the focus while a dialog held it. */
let waitingPlace: HTMLElement | undefined;

// On the window, to hear it before the dialog takes the focus back.
window.addEventListener(
  'focus',
  ({ target }) => {
    if (!(target instanceof HTMLElement)) return;
    const isNewScreen = target.matches('main') && !target.contains(waitingPlace ?? null);
    if (isNewScreen || target.matches('input, textarea')) waitingPlace = target;
  },
  true,
);

/**
 * A dialog gives the focus back to where it was. But its answer may have opened a screen that wanted the focus for its
 * first field, or for its top, while the dialog was still fading away.
 */
export const heedFieldsBeneath = (): (() => void) => {
  waitingPlace = undefined;
  return () =>
    queueMicrotask(() => {
      if (waitingPlace?.offsetParent) waitingPlace.focus({ preventScroll: true });
      findFocus();
    });
};
