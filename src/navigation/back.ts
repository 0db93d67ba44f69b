/**
 * There is one way back, by the header's arrow as by the phone's key and the browser's button. What lies over the screens
 * answers first, then the shown screen's own rule, if it has one. Both are told to this file.
 */
const overlays: { close: () => void; isInView: () => boolean }[] = [];

/** Gets what closes the screen where it has nothing against it. */
type BackRule = (close: () => void) => void;
const rules = new Map<string, BackRule>();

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

/** The user wants to go back from the screen with this id. */
export const answerBack = (screenId: string, close: () => void): void => {
  const top = overlays.findLast(({ isInView }) => isInView());
  if (top) return top.close();
  const rule = rules.get(screenId);
  if (rule) rule(close);
  else close();
};

/** Gives the screen with this id a back rule of its own; call the result when the screen closes. */
export const setBackRule = (screenId: string, rule: BackRule): (() => void) => {
  rules.set(screenId, rule);
  return () => {
    if (rules.get(screenId) === rule) rules.delete(screenId);
  };
};
