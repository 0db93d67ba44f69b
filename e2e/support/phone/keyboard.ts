import { type Emit, type Fire, SCREEN, type View } from './nativeView';

const HEIGHT = 290;
const SLIDE_MS = 50;

/** The keyboard opens when a field gets the focus and closes when it loses it. The window keeps its size. */
export const makeKeyboard = (fire: Fire, emit: Emit) => {
  let field: View | undefined;
  let isUp = false;
  const top = () => SCREEN.height - (isUp ? HEIGHT : 0);

  const move = () => {
    if (isUp === Boolean(field)) return;
    isUp = !isUp;
    const endCoordinates = { screenX: 0, screenY: top(), width: SCREEN.width, height: SCREEN.height - top() };
    emit(isUp ? 'keyboardDidShow' : 'keyboardDidHide', { endCoordinates, duration: 0, easing: 'keyboard' });
  };
  const focus = (view: View) => {
    if (field?.tag === view.tag) return;
    field = view;
    fire(view, 'topFocus');
    setTimeout(move, SLIDE_MS);
  };
  const blur = (view: View) => {
    if (field?.tag !== view.tag) return;
    field = undefined;
    fire(view, 'topBlur');
    setTimeout(move, SLIDE_MS);
  };
  /** Takes the focus away from a field that no longer exists. */
  const check = (isThere: (view: View) => boolean) => {
    if (field && !isThere(field)) blur(field);
  };
  return { top, focus, blur, check };
};

export type Keyboard = ReturnType<typeof makeKeyboard>;
