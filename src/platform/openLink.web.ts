import { isWebLink } from './webLink';

/** Opens a web address in a tab of its own. Fails for any other kind of link. */
export const openLink = async (url: string): Promise<void> => {
  if (!isWebLink(url)) throw new Error('Not a web link');
  window.open(url, '_blank', 'noopener');
};
