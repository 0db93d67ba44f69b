/** Any other kind of link can run code in this page. */
export const isWebLink = (url: string): boolean => {
  if (!URL.canParse(url)) return false;
  const { protocol } = new URL(url);
  // A page that itself came over http is a local one, and so are the links of its backend.
  return protocol === 'https:' || (protocol === 'http:' && window.location.protocol === 'http:');
};
