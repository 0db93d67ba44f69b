/** Accepts web addresses only, because other links can run code in this page. */
export const isWebLink = (url: string): boolean => {
  if (!URL.canParse(url)) return false;
  const { protocol } = new URL(url);
  // A page loaded over http is a local one, and the links of its backend use http too.
  return protocol === 'https:' || (protocol === 'http:' && window.location.protocol === 'http:');
};
