import { vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, type SentRequest } from '@/services/testing/fakeServer';

export { noNetwork, refused, type SentRequest } from '@/services/testing/fakeServer';

/** Replaces the backend in a test and selects the company "c1". The returned list grows with each request. */
export const fakeBackend = (replyTo: (request: SentRequest) => unknown): SentRequest[] => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  return fakeServer(replyTo);
};
