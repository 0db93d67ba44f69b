import { difference, once } from 'es-toolkit';
import type { KeyValueStore } from './keyValueStore';

/** Other pages of the same website may keep their own entries in the same storage. */
const PREFIX = 'pavora:';

/** The entry with the id of the user to whom all other entries belong. */
export const OWNER = `${PREFIX}USER_ID`;

const ourKeys = (storage: Storage) => Object.keys(storage).filter((key) => key.startsWith(PREFIX));

const empty = (storage: Storage) => ourKeys(storage).forEach((key) => storage.removeItem(key));

/** Copies all entries together. A mix from two pages could open one company with the token of another. */
const copy = (from: Storage, to: Storage) => {
  const keys = ourKeys(from);
  difference(ourKeys(to), keys).forEach((key) => to.removeItem(key));
  keys.forEach((key) => to.setItem(key, from.getItem(key) ?? ''));
};

const hasCommonOwner = () => sessionStorage.getItem(OWNER) === localStorage.getItem(OWNER);

/**
 * Each browser page has its own entries in `sessionStorage`: two pages may show different companies, and the user may
 * have chosen to stay logged in to only one of these. A new page starts with the entries that any page wrote last
 * (`localStorage`). So does a page whose user has signed out on another page.
 */
export const beginPage = () => {
  if (ourKeys(sessionStorage).length === 0 || !hasCommonOwner()) copy(localStorage, sessionStorage);
};

const begin = once(beginPage);

export const plainStore: KeyValueStore & { clear: () => Promise<void> } = {
  read: async (keys) => {
    begin();
    return Object.fromEntries(keys.map((key) => [key, sessionStorage.getItem(PREFIX + key)]));
  },
  write: async (texts) => {
    begin();
    // If another user has signed in on another page, only a sign-in on this page may replace that user's entries.
    const isCurrent = hasCommonOwner() || Object.keys(texts).some((key) => PREFIX + key === OWNER);
    Object.entries(texts).forEach(([key, text]) => sessionStorage.setItem(PREFIX + key, text));
    if (isCurrent) copy(sessionStorage, localStorage);
  },
  remove: async (keys) => {
    begin();
    for (const key of keys.map((name) => PREFIX + name)) {
      // A value that another page has written since stays.
      if (localStorage.getItem(key) === sessionStorage.getItem(key)) localStorage.removeItem(key);
      sessionStorage.removeItem(key);
    }
  },
  clear: async () => [sessionStorage, localStorage].forEach(empty),
};

/** A browser has no better place for a secret. */
export const secretStore: KeyValueStore = plainStore;
