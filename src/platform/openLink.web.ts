/** Opens a web address in a tab of its own. Fails for any other kind of link: those can run code in this page. */
export const openLink = async (url: string): Promise<void> => {
  const { protocol } = new URL(url);
  // A page that itself came over http is a local one, and so are the links of its backend.
  if (protocol !== 'https:' && !(protocol === 'http:' && window.location.protocol === 'http:')) {
    throw new Error('Not a web link');
  }
  window.open(url, '_blank', 'noopener');
};
