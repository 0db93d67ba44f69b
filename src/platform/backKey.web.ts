/** How many times the user can go back before touching the page again. */
const GUARDS = 5;

const guardsBelow = (): number => Number(window.history.state?.guardsBelow ?? 0);

/**
 * The browser's back button is the phone's back key. Entries of its own lie on top of the page's history; going back
 * takes one away, which is heard here. They hold nothing of what the app shows. The next touch lays the missing ones
 * again: browsers pass over entries that a page has added by itself.
 */
export const onBackKey = (answer: () => void): (() => void) => {
  let before = 0;
  const layGuards = () => {
    while (guardsBelow() < GUARDS) window.history.pushState({ guardsBelow: guardsBelow() + 1 }, '');
    before = guardsBelow();
  };
  const onPopState = () => {
    const isBack = guardsBelow() < before;
    before = guardsBelow();
    if (isBack) answer();
  };

  layGuards();
  const occasions = ['pageshow', 'pointerdown', 'keydown'];
  occasions.forEach((occasion) => window.addEventListener(occasion, layGuards, true));
  window.addEventListener('popstate', onPopState);
  return () => {
    occasions.forEach((occasion) => window.removeEventListener(occasion, layGuards, true));
    window.removeEventListener('popstate', onPopState);
  };
};

/** Goes back to whatever page stood before this one. */
export const leavePage = (): void => window.history.go(-guardsBelow() - 1);
