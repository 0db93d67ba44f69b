/**
 * The header's arrow, the phone's back key and the browser's back button all do the same. They close the topmost dialog
 * or sheet. If none is open, the visible screen's own rule applies, if it has one. Both are registered here.
 */
const overlays: { close: () => void; isInView: () => boolean }[] = [];

/** Decides what Back does. Calls `close` if the screen may close. */
type BackRule = (close: () => void) => void;
const rules = new Map<string, BackRule>();

/**
 * Call it when a dialog or sheet opens, and call the result when it has closed. Back ignores it while another screen
 * covers the screen that it belongs to.
 */
export const overlayOpened = (close: () => void, isInView = () => true): (() => void) => {
  const overlay = { close, isInView };
  overlays.push(overlay);
  return () => {
    const position = overlays.indexOf(overlay);
    if (position >= 0) overlays.splice(position, 1);
  };
};

/** Called when the user goes back from the screen with this id. */
export const handleBack = (screenId: string, close: () => void): void => {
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
