import { difference, once } from 'es-toolkit';
import type { KeyValueStore } from './keyValueStore';

/** Other pages of the same address may keep entries of their own beside ours. */
const PREFIX = 'pavora:';

/** Tells whose entries they are. */
export const OWNER = `${PREFIX}USER_ID`;

const ourKeys = (storage: Storage) => Object.keys(storage).filter((key) => key.startsWith(PREFIX));

const empty = (storage: Storage) => ourKeys(storage).forEach((key) => storage.removeItem(key));

/** Whole: entries of two pages together would open one company with the token of another. */
const copy = (from: Storage, to: Storage) => {
  const keys = ourKeys(from);
  difference(ourKeys(to), keys).forEach((key) => to.removeItem(key));
  keys.forEach((key) => to.setItem(key, from.getItem(key) ?? ''));
};

const hasCommonOwner = () => sessionStorage.getItem(OWNER) === localStorage.getItem(OWNER);

/**
 * Each page of the browser works with entries of its own: it may show another company than the next, or one whose login
 * is not kept. A new page, and one whose user has gone, begins with those of the page that wrote last.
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
    // Where somebody else has signed in since, only a sign-in on this page takes their place.
    const isCurrent = hasCommonOwner() || Object.keys(texts).some((key) => PREFIX + key === OWNER);
    Object.entries(texts).forEach(([key, text]) => sessionStorage.setItem(PREFIX + key, text));
    if (isCurrent) copy(sessionStorage, localStorage);
  },
  remove: async (keys) => {
    begin();
    for (const key of keys.map((name) => PREFIX + name)) {
      // What another page has written since is not ours to remove.
      if (localStorage.getItem(key) === sessionStorage.getItem(key)) localStorage.removeItem(key);
      sessionStorage.removeItem(key);
    }
  },
  clear: async () => [sessionStorage, localStorage].forEach(empty),
};

/** A browser has no better place for a secret. */
export const secretStore: KeyValueStore = plainStore;
