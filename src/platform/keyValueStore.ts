import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

export type StoredTexts = Record<string, string | null>;

export interface KeyValueStore {
  /** The result contains every requested key, with null if nothing is stored under it. */
  read: (keys: string[]) => Promise<StoredTexts>;
  write: (texts: Record<string, string>) => Promise<void>;
  remove: (keys: string[]) => Promise<void>;
}

// Android refuses an empty list of keys.
const removeKeys = async (keys: readonly string[]): Promise<void> => {
  if (keys.length) await AsyncStorage.multiRemove(keys);
};

export const plainStore: KeyValueStore & { clear: () => Promise<void> } = {
  read: async (keys) => Object.fromEntries(await AsyncStorage.multiGet(keys)),
  write: async (texts) => {
    const entries = Object.entries(texts);
    if (entries.length) await AsyncStorage.multiSet(entries);
  },
  remove: removeKeys,
  // Not `AsyncStorage.clear`, which fails on iOS if the storage has been cleared before and nothing has been written
  // since.
  clear: async () => removeKeys(await AsyncStorage.getAllKeys()),
};

/**
 * A phone may lose the key that encrypts a secret. The secret then counts as missing, so that the user can still sign
 * out and in again.
 */
const readSecret = (key: string): Promise<string | null> => SecureStore.getItemAsync(key).catch(() => null);

/** The phone's keychain or keystore. It cannot list the keys that it holds. */
export const secretStore: KeyValueStore = {
  read: async (keys) => Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await readSecret(key)]))),
  write: async (texts) => {
    await Promise.all(Object.entries(texts).map(([key, text]) => SecureStore.setItemAsync(key, text)));
  },
  remove: async (keys) => {
    await Promise.all(keys.map((key) => SecureStore.deleteItemAsync(key)));
  },
};
