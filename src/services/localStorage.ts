import { omit, omitBy, partition, pick } from 'es-toolkit';
import { plainStore, secretStore } from '@/platform/keyValueStore';

/** What survives a restart: who is signed in, the tokens, the open company and a few flags, all as texts. */
export const StorageKeys = {
  FCM_TOKEN: 'fcmToken',
  PHONE: 'PHONE',
  USER_ID: 'USER_ID',
  NAME: 'NAME',
  ACCESS_TOKEN: 'ACCESS_TOKEN',
  COMPANY_ACCESS_TOKEN: 'COMPANY_ACCESS_TOKEN',
  SELECTED_COMPANY_ID: 'SELECTED_COMPANY_ID',
  SELECTED_COMPANY_BRANCH_ID: 'SELECTED_COMPANY_BRANCH_ID',
  SELECTED_COMPANY_DATA: 'SELECTED_COMPANY_DATA',
  FROM_LOGIN: 'FROM_LOGIN',
  FIRST_TIME_LOGIN: 'FIRST_TIME_LOGIN',
  FROM_SPLASH: 'FROM_SPLASH',
  COMPANY_PRESERVED: 'COMPANY_PRESERVED',
  REFERRAL_CODE: 'REFERRAL_CODE',
  ESHOP_PATH_NAME: 'ESHOP_PATH_NAME',
  ITEM_GRP_TRACKING: 'ITEM_GRP_TRACKING',
} as const;

export type StorageKey = (typeof StorageKeys)[keyof typeof StorageKeys];

const SECRETS = [StorageKeys.ACCESS_TOKEN, StorageKeys.COMPANY_ACCESS_TOKEN] as const;

const isSecret = (key: StorageKey): boolean => SECRETS.some((secret) => secret === key);

const logged = async <Result>(operation: Promise<Result>): Promise<Result> => {
  try {
    return await operation;
  } catch (failure) {
    console.error('Device storage failed:', String(failure));
    throw failure;
  }
};

const read = async (keys: readonly StorageKey[]) => {
  const [secrets, others] = partition(keys, isSecret);
  const found = await Promise.all([plainStore.read(others), secretStore.read(secrets)]);
  return { ...found[0], ...found[1] };
};

const write = async (items: Partial<Record<StorageKey, string>>) => {
  const texts = omitBy(items, (text) => text === undefined) as Record<StorageKey, string>;
  // Tokens first: the entries that mark a user as signed in must not exist without them.
  await secretStore.write(pick(texts, [...SECRETS]));
  await plainStore.write(omit(texts, [...SECRETS]));
};

const remove = async (keys: readonly StorageKey[]) => {
  const [secrets, others] = partition(keys, isSecret);
  await secretStore.remove(secrets);
  await plainStore.remove(others);
};

const clear = async () => {
  await secretStore.remove([...SECRETS]);
  await plainStore.clear();
};

/** The only access to the device's storage. Tokens are in the phone's secure store, all else is in the plain one. */
export const localStorageHelper = {
  getItemsFromStorage: <Key extends StorageKey>(keys: readonly Key[]): Promise<Record<Key, string | null>> =>
    logged(read(keys)) as Promise<Record<Key, string | null>>,
  getItemFromStorage: async (key: StorageKey): Promise<string | null> => (await logged(read([key])))[key] ?? null,
  setStorageItems: (items: Partial<Record<StorageKey, string>>): Promise<void> => logged(write(items)),
  setStorageItem: ({ key, value }: { key: StorageKey; value: string }): Promise<void> =>
    logged(write({ [key]: value })),
  removeStorageItems: (keys: readonly StorageKey[]): Promise<void> => logged(remove(keys)),
  clearStorage: (): Promise<void> => logged(clear()),
};

/**
 * Call it when the app starts, before the user can sign in. iOS keeps the tokens when the app is deleted, so a new
 * installation would find them.
 */
export const removeLeftoverTokens = async (): Promise<void> => {
  const phone = await localStorageHelper.getItemFromStorage(StorageKeys.PHONE);
  if (!phone) await localStorageHelper.removeStorageItems(SECRETS);
};
