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

/** A second service, whose secrets are encrypted with a key of its own. */
const SPARE = { keychainService: 'spare' };

/**
 * A phone may lose the key that encrypts a secret. The secret then counts as missing, so that the user can still sign
 * out and in again.
 */
const readSecret = async (key: string): Promise<string | null> => {
  const read = (options?: SecureStore.SecureStoreOptions) => SecureStore.getItemAsync(key, options).catch(() => null);
  return (await read()) ?? read(SPARE);
};

/**
 * On some Android phones the first key exists but fails to encrypt. Their users could never sign in. The other copy is
 * deleted, so that `readSecret` never finds an old secret.
 */
const writeSecret = async (key: string, text: string): Promise<void> => {
  try {
    await SecureStore.setItemAsync(key, text);
    await SecureStore.deleteItemAsync(key, SPARE);
  } catch {
    await SecureStore.setItemAsync(key, text, SPARE);
    await SecureStore.deleteItemAsync(key);
  }
};

/** The phone's keychain or keystore. It cannot list the keys that it holds. */
export const secretStore: KeyValueStore = {
  read: async (keys) => Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await readSecret(key)]))),
  write: async (texts) => {
    await Promise.all(Object.entries(texts).map(([key, text]) => writeSecret(key, text)));
  },
  remove: async (keys) => {
    await Promise.all(
      keys.flatMap((key) => [SecureStore.deleteItemAsync(key), SecureStore.deleteItemAsync(key, SPARE)]),
    );
  },
};
