import type { KeyValueStore } from './keyValueStore';

/** Other pages of the same address may keep entries of their own beside ours. */
const PREFIX = 'pavora:';

export const plainStore: KeyValueStore & { clear: () => Promise<void> } = {
  read: async (keys) => Object.fromEntries(keys.map((key) => [key, localStorage.getItem(PREFIX + key)])),
  write: async (texts) => {
    Object.entries(texts).forEach(([key, text]) => localStorage.setItem(PREFIX + key, text));
  },
  remove: async (keys) => keys.forEach((key) => localStorage.removeItem(PREFIX + key)),
  clear: async () =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith(PREFIX))
      .forEach((key) => localStorage.removeItem(key)),
};

/** A browser has no better place for a secret. */
export const secretStore: KeyValueStore = plainStore;
