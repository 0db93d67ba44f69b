/** Safari 16 has no `URL.canParse`. */
const protocolOf = (url: string): string => {
  try {
    return new URL(url).protocol;
  } catch {
    return '';
  }
};

/** Accepts web addresses only, because other links can run code in this page. */
export const isWebLink = (url: string): boolean => {
  const protocol = protocolOf(url);
  // A page loaded over http is a local one, and the links of its backend use http too.
  return protocol === 'https:' || (protocol === 'http:' && window.location.protocol === 'http:');
};
