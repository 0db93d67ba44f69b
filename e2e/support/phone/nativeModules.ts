/**
 * Replacements for the native modules that the app calls on a device. A test fails when the app calls one that is
 * missing: add it here, with the answer that a phone would give.
 */

import { type Emit, type Report, SCREEN, type ToApp } from './nativeView';

/** A module that ignores all calls but the given ones, for modules whose answers the app does not need. */
const noOpModule = (calls: Record<string, unknown> = {}) =>
  new Proxy(calls, { has: () => true, get: (_calls, name: string) => (name in calls ? calls[name] : () => {}) });

/** Native modules that do not exist on this phone. The app works without them. */
const absent = {
  DeviceEventManager: null,
  EXDevLauncher: null,
  ExpoGo: null,
  ExponentConstants: null,
  ExpoUpdates: null,
  FrameRateLogger: null,
  NativeModulesProxy: null,
  NativePerformanceCxx: null,
  NativeUnimoduleProxy: null,
  PlatformLocalStorage: null,
  RNC_AsyncSQLiteDBStorage: null,
  RNSModule: null,
};

/** Animations take as long as on a phone, then jump to their end. Nothing is drawn in between. */
const animations = noOpModule({
  startAnimatingNode: (
    _id: number,
    _node: number,
    { frames = [], toValue }: { frames?: number[]; toValue: number },
    onEnd?: (end: object) => void,
  ) => {
    setTimeout(() => onEnd?.({ finished: true, value: toValue }), frames.length * 16);
  },
  queueAndExecuteBatchedOperations: undefined,
});

const makeNetwork = (emit: Emit) => ({
  abortRequest: () => {},
  sendRequest: async (
    method: string,
    url: string,
    id: number,
    headers: Record<string, string>,
    data?: { string?: string },
  ) => {
    const reply = await fetch(url, { method, headers, body: data?.string });
    emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url]);
    emit('didReceiveNetworkData', [id, await reply.text()]);
    emit('didCompleteNetworkResponse', [id, null, false]);
  },
});

const makeStorage = (toApp: ToApp) => {
  const texts = new Map<string, string>();
  return {
    multiGet: (keys: string[], answer: (failure: null, entries: unknown) => void) =>
      answer(null, toApp(keys.map((key) => [key, texts.get(key) ?? null]))),
    multiSet: (entries: [string, string][], answer: () => void) => {
      entries.forEach(([key, text]) => texts.set(key, text));
      answer();
    },
    multiRemove: (keys: string[], answer: () => void) => {
      keys.forEach((key) => texts.delete(key));
      answer();
    },
  };
};

/** React Native's modules and those of its libraries. */
export const makeModules = (toApp: ToApp, emit: Emit, report: Report) => {
  const constants = (values: object) => ({ getConstants: () => toApp(values) });
  const metrics = { ...SCREEN, scale: 2.75, fontScale: 1 };
  return {
    ...absent,
    BlobModule: noOpModule(constants({})),
    DeviceInfo: constants({ Dimensions: { window: metrics, screen: metrics } }),
    DialogManagerAndroid: {
      ...constants({}),
      showAlert: ({ title, message }: Record<string, string>) => report(`Alert: ${title} ${message}`),
    },
    FileReaderModule: {},
    I18nManager: constants({ isRTL: false, localeIdentifier: 'en_IN' }),
    ImageLoader: {},
    KeyboardObserver: noOpModule(),
    ModalManager: noOpModule(),
    NativeAnimatedModule: animations,
    NativeMicrotasksCxx: { queueMicrotask },
    NativeReactNativeFeatureFlagsCxx: noOpModule(),
    NativeRNFBTurboApp: noOpModule(constants({ NATIVE_FIREBASE_APPS: [], FIREBASE_RAW_JSON: '{}' })),
    Networking: makeNetwork(emit),
    PlatformConstants: constants({ reactNativeVersion: { major: 0, minor: 86, patch: 3 }, Version: 35 }),
    RNCAsyncStorage: makeStorage(toApp),
    RNCSafeAreaContext: constants({}),
    SoundManager: noOpModule(),
    SourceCode: constants({ scriptURL: 'assets://index.android.bundle' }),
    StatusBarManager: noOpModule(constants({ HEIGHT: 0 })),
  };
};

// ---- Expo: the classes that its libraries build on, and its modules

class EventEmitter {
  addListener() {
    return { remove: () => {} };
  }
}
class NativeModule extends EventEmitter {}
class SharedObject extends EventEmitter {}
class SharedRef extends SharedObject {}

/** The app's `fetch` uses these two classes. Its other requests go through `Networking`. */
class NativeResponse extends SharedObject {
  reply?: Response;
  get status() {
    return this.reply?.status;
  }
  text() {
    return this.reply?.text();
  }
}
class NativeRequest extends SharedObject {
  constructor(readonly response: NativeResponse) {
    super();
  }
  async start(url: string, { method, headers }: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
    this.response.reply = await fetch(url, { method, headers, body });
  }
  cancel() {}
}

const makeSecureStore = () => {
  const secrets = new Map<string, string>();
  const placeOf = (key: string, { keychainService = '' }) => `${keychainService}-${key}`;
  return {
    getValueWithKeyAsync: async (key: string, options: object) => secrets.get(placeOf(key, options)) ?? null,
    setValueWithKeyAsync: async (secret: string, key: string, options: object) =>
      void secrets.set(placeOf(key, options), secret),
    deleteValueWithKeyAsync: async (key: string, options: object) => void secrets.delete(placeOf(key, options)),
  };
};

export const makeExpo = () => ({
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef,
  modules: {
    ...absent,
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoSecureStore: makeSecureStore(),
  },
});
