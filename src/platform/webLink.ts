import { ENVIRONMENT } from '@/resources/environment';

/** Accepts web addresses only, because other links can start other apps. */
export const isWebLink = (url: string): boolean =>
  /^https:\/\//i.test(url) || (ENVIRONMENT.testing && /^http:\/\//i.test(url));
