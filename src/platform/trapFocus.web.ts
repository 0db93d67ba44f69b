import type { View } from 'react-native';
import { restoreFocus } from './screenFocus.web';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex="0"]';

/** Keeps the Tab key inside a panel that covers the screen. Call the result to return the focus to where it was. */
export const trapFocus = (panel: View | null, onEscape: () => void): (() => void) => {
  // In a browser, the ref of a view holds its DOM element.
  const element = panel as unknown as HTMLElement | null;
  if (!element) return () => {};

  /** True also when the focused element has been removed. False when something that covers the panel has the focus. */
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
  // In the capture phase, because text fields stop key events from bubbling.
  document.addEventListener('keydown', onKeyDown, true);
  element.focus({ preventScroll: true });
  return () => {
    document.removeEventListener('keydown', onKeyDown, true);
    if (!hasFocus() && document.activeElement !== document.body) return;
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    restoreFocus();
  };
};

/** The field or new screen that tried to take the focus while a dialog was open. */
let waitingPlace: HTMLElement | undefined;

// On the window, so that this runs before the dialog takes the focus back.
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
 * Call it when a dialog appears, and call the result when the dialog has closed. A closing dialog returns the focus to
 * where it was. But if the user's answer has opened a new screen or focused a field meanwhile, that gets the focus.
 */
export const deferFocusBehindDialog = (): (() => void) => {
  waitingPlace = undefined;
  return () =>
    queueMicrotask(() => {
      if (waitingPlace?.offsetParent) waitingPlace.focus({ preventScroll: true });
      restoreFocus();
    });
};
