import { TextInput } from 'react-native';
import type { KeyboardPlace } from './keyboard';

/**
 * In pixels. If the visible height shrinks by less than this, it was one of the browser's own bars and not the
 * keyboard.
 */
const LEAST_HEIGHT = 100;

/** Browsers do not report the keyboard, but the visible part of the page ends where the keyboard begins. */
export const onKeyboardMoved = (listener: (place?: KeyboardPlace) => void): (() => void) => {
  const seen = window.visualViewport;
  if (!seen) return () => {};
  const tell = () => {
    const isZoomed = seen.scale > 1.01;
    const top = seen.offsetTop + seen.height;
    const bottom = document.documentElement.clientHeight;
    listener(!isZoomed && bottom - top > LEAST_HEIGHT ? { top, bottom } : undefined);
  };
  tell();
  seen.addEventListener('resize', tell);
  return () => seen.removeEventListener('resize', tell);
};

type Inputs = Pick<typeof TextInput.State, 'currentlyFocusedInput'>;
const inputs = TextInput.State as unknown as { currentlyFocusedField: Inputs['currentlyFocusedInput'] };

export const focusedInput = (): ReturnType<Inputs['currentlyFocusedInput']> => inputs.currentlyFocusedField();
