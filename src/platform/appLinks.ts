import { Linking } from 'react-native';

/** The link by which the app was started, if any. */
export const readLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

/** Listens for links that are opened while the app is running. Call the result to stop. */
export const onLink = (follow: (link: string) => void): (() => void) => {
  const subscription = Linking.addEventListener('url', ({ url }) => follow(url));
  return () => subscription.remove();
};
