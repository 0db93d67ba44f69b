import { vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, type SentRequest } from '@/services/testing/fakeServer';

export { noNetwork, refused, type SentRequest } from '@/services/testing/fakeServer';

/** Fakes the backend for the company "c1". Returns the list of requests, which grows as they are sent. */
export const fakeBackend = (replyTo: (request: SentRequest) => unknown): SentRequest[] => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  return fakeServer(replyTo);
};
