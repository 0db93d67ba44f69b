import type { View } from 'react-native';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex="0"]';

/** Keeps the Tab key within a panel that lies over the screen; the result hands the focus back. */
export const holdFocus = (panel: View | null, onEscape: () => void): (() => void) => {
  // In a browser a view is its element.
  const element = panel as unknown as HTMLElement | null;
  if (!element) return () => {};

  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape') return onEscape();
    if (event.key !== 'Tab') return;

    const stops = Array.from(element.querySelectorAll<HTMLElement>(FOCUSABLE)).filter((stop) => stop.offsetParent);
    const [first, last] = event.shiftKey ? [stops.at(-1), stops[0]] : [stops[0], stops.at(-1)];
    const isLeaving = document.activeElement === last || document.activeElement === element;
    if (first && !isLeaving) return;
    event.preventDefault();
    first?.focus();
  };

  const before = document.activeElement;
  element.addEventListener('keydown', onKeyDown);
  element.focus({ preventScroll: true });
  return () => {
    element.removeEventListener('keydown', onKeyDown);
    const now = document.activeElement;
    const isFree = !now || now === document.body || element.contains(now);
    if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
};
