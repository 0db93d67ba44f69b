/**
 * How many guards there are (see `onBackKey`): the user can go back this often without touching the page in between.
 */
const GUARDS = 5;

const guardsBelow = (): number => Number(window.history.state?.guardsBelow ?? 0);

/**
 * Makes the browser's back button work like a phone's back key. Extra history entries (guards) lie on top of the page's
 * own; going back removes one, which fires `popstate`. Missing guards are replaced at the next touch or key press,
 * because browsers skip entries that a page adds without one.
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

/** Goes back to the page that was open before the app. */
export const leavePage = (): void => window.history.go(-guardsBelow() - 1);
