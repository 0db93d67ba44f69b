import { ENVIRONMENT } from '@/resources/environment';

/** Any other kind of link can start other apps. */
export const isWebLink = (url: string): boolean =>
  /^https:\/\//i.test(url) || (ENVIRONMENT.testing && /^http:\/\//i.test(url));
