/**
 * The back key has one handler for the whole app. What lies over the screens answers first, then the shown
 * screen's own rule, if it has one. Both are told to this file; the handler asks it.
 */
const overlays: { close: () => void; isInView: () => boolean }[] = [];
const rules = new Map<string, () => void>();

/**
 * Called when a dialog, a sheet or the like opens; call the result when it has closed. One that is covered together
 * with its screen does not answer.
 */
export const overlayOpened = (close: () => void, isInView = () => true): (() => void) => {
  const overlay = { close, isInView };
  overlays.push(overlay);
  return () => {
    const position = overlays.indexOf(overlay);
    if (position >= 0) overlays.splice(position, 1);
  };
};

export const closeTopOverlay = (): boolean => {
  const top = overlays.filter(({ isInView }) => isInView()).at(-1);
  top?.close();
  return top !== undefined;
};

/** Gives the screen with this id a back rule of its own; call the result when the screen closes. */
export const setBackRule = (screenId: string, rule: () => void): (() => void) => {
  rules.set(screenId, rule);
  return () => {
    if (rules.get(screenId) === rule) rules.delete(screenId);
  };
};

export const backRuleOf = (screenId: string): (() => void) | undefined => rules.get(screenId);
