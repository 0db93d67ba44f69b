import { Linking } from 'react-native';
import { isWebLink } from './webLink';

/** Hands a web address to the phone's browser. Fails for any other kind of link. */
export const openLink = async (url: string): Promise<void> => {
  if (!isWebLink(url)) throw new Error('Not a web link');
  await Linking.openURL(url);
};
