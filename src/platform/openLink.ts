import { Linking } from 'react-native';
import { ENVIRONMENT } from '@/resources/environment';

/** Hands a web address to the phone's browser. Fails for any other kind of link: those can start other apps. */
export const openLink = async (url: string): Promise<void> => {
  if (!/^https:\/\//i.test(url) && !(ENVIRONMENT.testing && /^http:\/\//i.test(url))) throw new Error('Not a web link');
  await Linking.openURL(url);
};
