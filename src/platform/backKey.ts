import { BackHandler } from 'react-native';

/** Listens for the phone's back key, and stops the system from acting on it. Call the result to stop. */
export const onBackKey = (answer: () => void): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    answer();
    return true;
  });
  return () => subscription.remove();
};
