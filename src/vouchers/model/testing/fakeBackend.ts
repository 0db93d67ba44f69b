import { vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, type SentRequest } from '@/services/testing/fakeServer';

export { noNetwork, refused, type SentRequest } from '@/services/testing/fakeServer';

/** A server for the company "c1". Gives the list of what has been sent. */
export const fakeBackend = (replyTo: (request: SentRequest) => unknown): SentRequest[] => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  return fakeServer(replyTo);
};
