import { BackHandler } from 'react-native';

/** Hears the phone's back key; the system itself then does nothing. Call the result to stop. */
export const onBackKey = (answer: () => void): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    answer();
    return true;
  });
  return () => subscription.remove();
};
