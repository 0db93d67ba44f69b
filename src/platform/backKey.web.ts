/**
 * The browser's back button is the phone's back key. One entry of its own lies on top of the page's history: going
 * back takes it away, which is heard here, and it is laid back. It holds nothing of what the app shows.
 */
export const onBackKey = (answer: () => void): (() => void) => {
  const layGuard = () => window.history.pushState('guard', '');
  const onPopState = () => {
    layGuard();
    answer();
  };
  if (window.history.state !== 'guard') layGuard();
  window.addEventListener('popstate', onPopState);
  return () => window.removeEventListener('popstate', onPopState);
};
