import { ENVIRONMENT } from '@/resources/environment';

/** Accepts web addresses only, because other links can start other apps. Local backends use http. */
export const isWebLink = (url: string): boolean =>
  /^https:\/\//i.test(url) || ((__DEV__ || ENVIRONMENT.testing) && /^http:\/\//i.test(url));
