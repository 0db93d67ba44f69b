import { AppState } from 'react-native';

/** Calls back once, when the user comes back from another app or page. Call the result to stop. */
export const onFirstReturn = (callback: () => void): (() => void) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    callback();
  });
  return () => subscription.remove();
};
