import { beforeEach, describe, expect, test, vi } from 'vitest';

const phone = vi.hoisted(() => {
  /** Refuses an empty list, as Android does. */
  const some = <Element>(list: Element[]): Element[] => {
    if (!list.length) throw new Error('Invalid key');
    return list;
  };
  const plain = new Map<string, string>();
  const secure = new Map<string, string>();
  /** Each service has entries of its own. */
  const placeOf = (key: string, { keychainService = '' } = {}) => keychainService + key;
  return {
    plain,
    secure,
    AsyncStorage: {
      multiGet: async (keys: string[]) => keys.map((key) => [key, plain.get(key) ?? null]),
      multiSet: async (entries: [string, string][]) => some(entries).forEach(([key, text]) => plain.set(key, text)),
      multiRemove: async (keys: string[]) => some(keys).forEach((key) => plain.delete(key)),
      getAllKeys: async () => [...plain.keys()],
    },
    SecureStore: {
      getItemAsync: async (key: string, options?: object) => secure.get(placeOf(key, options)) ?? null,
      setItemAsync: async (key: string, text: string, options?: object) => secure.set(placeOf(key, options), text),
      deleteItemAsync: async (key: string, options?: object) => secure.delete(placeOf(key, options)),
    },
  };
});
vi.mock('@react-native-async-storage/async-storage', () => ({ default: phone.AsyncStorage }));
vi.mock('expo-secure-store', () => phone.SecureStore);

/** The entries are properties of the object itself, as in a browser's storage. */
const createWebStorage = (): Record<string, unknown> =>
  Object.create({
    getItem(this: Record<string, unknown>, key: string) {
      return this[key] ?? null;
    },
    setItem(this: Record<string, unknown>, key: string, text: unknown) {
      this[key] = String(text);
    },
    removeItem(this: Record<string, unknown>, key: string) {
      delete this[key];
    },
  });

const load = async (half: string) => {
  vi.resetModules();
  vi.doMock('@/platform/keyValueStore', () => vi.importActual(`@/platform/keyValueStore${half}`));
  return import('./localStorage');
};

beforeEach(() => {
  phone.plain.clear();
  phone.secure.clear();
  vi.stubGlobal('localStorage', createWebStorage());
  vi.stubGlobal('sessionStorage', createWebStorage());
});

describe.each([
  ['phone', '.ts'],
  ['browser', '.web.ts'],
])('on a %s', (_, half) => {
  test('entries of both stores are written, read, removed and cleared together', async () => {
    const { localStorageHelper, StorageKeys } = await load(half);
    const { PHONE, ACCESS_TOKEN, COMPANY_ACCESS_TOKEN, NAME } = StorageKeys;
    const all = [PHONE, ACCESS_TOKEN, COMPANY_ACCESS_TOKEN, NAME];
    const nothing = { PHONE: null, ACCESS_TOKEN: null, COMPANY_ACCESS_TOKEN: null, NAME: null };
    expect(await localStorageHelper.getItemsFromStorage(all)).toEqual(nothing);

    const signedIn = { PHONE: '9876543210', ACCESS_TOKEN: 'user', COMPANY_ACCESS_TOKEN: 'company' };
    await localStorageHelper.setStorageItems({ ...signedIn, NAME: undefined });
    expect(await localStorageHelper.getItemsFromStorage(all)).toEqual({ ...signedIn, NAME: null });

    await localStorageHelper.removeStorageItems([COMPANY_ACCESS_TOKEN]);
    expect(await localStorageHelper.getItemFromStorage(COMPANY_ACCESS_TOKEN)).toBeNull();

    await localStorageHelper.clearStorage();
    await localStorageHelper.clearStorage();
    expect(await localStorageHelper.getItemsFromStorage(all)).toEqual(nothing);
  });
});

test('a phone keeps the tokens, and only them, in its secure store', async () => {
  const { localStorageHelper } = await load('.ts');
  await localStorageHelper.setStorageItems({ PHONE: '1', ACCESS_TOKEN: '2', COMPANY_ACCESS_TOKEN: '3', fcmToken: '4' });
  expect([...phone.secure.keys()]).toEqual(['ACCESS_TOKEN', 'COMPANY_ACCESS_TOKEN']);
  expect([...phone.plain.keys()]).toEqual(['PHONE', 'fcmToken']);
});

test('a phone that can no longer decrypt its tokens still reads the other entries, and the user can sign out', async () => {
  const { localStorageHelper } = await load('.ts');
  await localStorageHelper.setStorageItems({ PHONE: '1', ACCESS_TOKEN: '2' });
  vi.spyOn(phone.SecureStore, 'getItemAsync').mockRejectedValue(new Error('Could not decrypt'));
  expect(await localStorageHelper.getItemsFromStorage(['PHONE', 'ACCESS_TOKEN'])).toEqual({
    PHONE: '1',
    ACCESS_TOKEN: null,
  });
  await localStorageHelper.clearStorage();
  expect([phone.secure.size, phone.plain.size]).toEqual([0, 0]);
  vi.restoreAllMocks();
});

test('a phone whose first key sometimes fails to encrypt keeps the latest token, and no other', async () => {
  const { localStorageHelper } = await load('.ts');
  const { setItemAsync } = phone.SecureStore;
  let fails = false;
  vi.spyOn(phone.SecureStore, 'setItemAsync').mockImplementation(async (key, text, options) => {
    if (fails && !options) throw new Error('Could not encrypt');
    return setItemAsync(key, text, options);
  });
  for (const value of ['1', '2', '3', '4']) {
    await localStorageHelper.setStorageItem({ key: 'ACCESS_TOKEN', value });
    expect(await localStorageHelper.getItemFromStorage('ACCESS_TOKEN')).toBe(value);
    expect([...phone.secure.values()]).toEqual([value]);
    fails = !fails;
  }
  await localStorageHelper.clearStorage();
  expect(phone.secure.size).toBe(0);
  vi.restoreAllMocks();
});

test('tokens left over from a deleted installation are removed, those of a signed-in user stay', async () => {
  const { removeLeftoverTokens } = await load('.ts');
  phone.secure.set('ACCESS_TOKEN', 'old');
  phone.plain.set('PHONE', '9876543210');
  await removeLeftoverTokens();
  expect(phone.secure.size).toBe(1);

  phone.plain.clear();
  await removeLeftoverTokens();
  expect(phone.secure.size).toBe(0);
});

test('a browser leaves the entries of other pages alone', async () => {
  const { localStorageHelper } = await load('.web.ts');
  localStorage.theme = 'dark';
  await localStorageHelper.setStorageItem({ key: 'PHONE', value: '9876543210' });
  await localStorageHelper.clearStorage();
  expect(localStorage).toEqual({ theme: 'dark' });
});

test('a new browser page starts with the entries written last, and then keeps its own', async () => {
  /** Opens a page. Call the result to switch back to it, like a user choosing its tab. */
  const openPage = async () => {
    const entries = createWebStorage();
    vi.stubGlobal('sessionStorage', entries);
    const { localStorageHelper } = await load('.web.ts');
    return () => {
      vi.stubGlobal('sessionStorage', entries);
      return localStorageHelper;
    };
  };
  const first = await openPage();
  await first().setStorageItems({ USER_ID: 'asha', SELECTED_COMPANY_ID: 'shop', COMPANY_ACCESS_TOKEN: 'not kept' });
  const second = await openPage();
  expect(await second().getItemFromStorage('SELECTED_COMPANY_ID')).toBe('shop');
  await second().removeStorageItems(['COMPANY_ACCESS_TOKEN']);
  await second().setStorageItems({ SELECTED_COMPANY_ID: 'mill', COMPANY_ACCESS_TOKEN: 'kept' });

  const all = ['SELECTED_COMPANY_ID', 'COMPANY_ACCESS_TOKEN'] as const;
  expect(await first().getItemsFromStorage(all)).toEqual({
    SELECTED_COMPANY_ID: 'shop',
    COMPANY_ACCESS_TOKEN: 'not kept',
  });
  await first().removeStorageItems(['COMPANY_ACCESS_TOKEN']);
  const third = await openPage();
  expect(await third().getItemsFromStorage(all)).toEqual({ SELECTED_COMPANY_ID: 'mill', COMPANY_ACCESS_TOKEN: 'kept' });

  // The company of one page never gets the token of another.
  await first().setStorageItem({ key: 'SELECTED_COMPANY_ID', value: 'shop' });
  const fourth = await openPage();
  expect(await fourth().getItemsFromStorage(all)).toEqual({ SELECTED_COMPANY_ID: 'shop', COMPANY_ACCESS_TOKEN: null });

  await fourth().clearStorage();
  await fourth().setStorageItem({ key: 'USER_ID', value: 'ravi' });
  await first().setStorageItem({ key: 'SELECTED_COMPANY_ID', value: 'shop' });
  expect(await (await openPage())().getItemFromStorage('USER_ID')).toBe('ravi');
});
