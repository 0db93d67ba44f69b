import { TextInput } from 'react-native';
import { isIphone } from './isIphone.web';
import type { KeyboardPlace } from './keyboard';

/**
 * In pixels. If the visible height shrinks by less than this, it was one of the browser's own bars and not the
 * keyboard.
 */
const LEAST_HEIGHT = 100;
/** In pixels. The header and a long comment both fit above the keyboard if it leaves at least this much. */
const LEAST_ROOM = 240;

/**
 * Browsers do not report the keyboard, but the visible part of the page ends where the keyboard begins.
 *
 * To show a field above the keyboard, phones move the whole page up, and the header out of sight. Here the page is
 * moved back if the app makes room for the keyboard itself. It makes none for the low bar that an iPad shows when it has
 * a separate keyboard, and the bar would cover the field. On a phone held sideways the page stays as it is, because the
 * header would take the field's place.
 */
export const onKeyboardMoved = (listener: (place?: KeyboardPlace) => void): (() => void) => {
  const seen = window.visualViewport;
  if (!seen) return () => {};
  const onIphone = isIphone();
  const hasRoom = () => seen.height >= LEAST_ROOM;
  const tell = () => {
    const isZoomed = seen.scale > 1.01;
    const bottom = document.documentElement.clientHeight;
    const movesBack = !isZoomed && hasRoom() && bottom - seen.height > LEAST_HEIGHT;
    if (movesBack && onIphone) window.scrollTo(0, 0);
    // Chrome on Android does not scroll the page, but moves the part of it that is visible. `scrollTo` cannot undo that.
    else if (movesBack) document.documentElement.scrollIntoView();
    // Just after the page has been moved back, an iPhone's `offsetTop` still has its former value.
    const top = seen.height + (movesBack && onIphone ? 0 : seen.offsetTop);
    listener(!isZoomed && bottom - top > LEAST_HEIGHT ? { top, bottom } : undefined);
  };
  const onScroll = () => hasRoom() && tell();
  tell();
  seen.addEventListener('resize', tell);
  seen.addEventListener('scroll', onScroll);
  return () => {
    seen.removeEventListener('resize', tell);
    seen.removeEventListener('scroll', onScroll);
  };
};

type Inputs = Pick<typeof TextInput.State, 'currentlyFocusedInput'>;
const inputs = TextInput.State as unknown as { currentlyFocusedField: Inputs['currentlyFocusedInput'] };

export const focusedInput = (): ReturnType<Inputs['currentlyFocusedInput']> => inputs.currentlyFocusedField();
