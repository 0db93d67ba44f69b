/**
 * Runs the app's Android bundle in Node, with React Native's own JavaScript. A test fails when the app crashes, leaves
 * a rejection uncaught, writes an error on the console, or calls a native function that does not exist. The views are
 * laid out as on a small phone, and the user only finds what is in sight there. Nothing is drawn, and the native code
 * of the modules does not run.
 */
import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import vm from 'node:vm';
import { mainApp } from '../pavora';
import { makeLayout } from './layout';
import { makeExpo, makeModules } from './nativeModules';
import type { Emit, Report, ToApp } from './nativeView';
import { makeUser } from './user';
import { makeViews } from './views';

const BUNDLE = 'dist/android/index.android.bundle';

/** Fails the running test: Playwright does so for every uncaught rejection. */
const fail = (error: unknown) => void Promise.reject(error);

/** Only the globals that exist on a phone, so that code which needs a browser fails. */
const makeGlobals = () => ({
  setTimeout,
  clearTimeout,
  setInterval,
  clearInterval,
  requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(performance.now()), 16),
  cancelAnimationFrame: clearTimeout,
  TextEncoder,
  HermesInternal: { hasPromise: () => true },
  RN$Bridgeless: true,
  RN$handleException: (error: unknown) => {
    fail(error);
    return true;
  },
});

/** Makes stack traces name the app's source files instead of the bundle, and leave out those of packages. */
const mapStackTraces = (AppError: ErrorConstructor) => {
  let map: SourceMap | undefined;
  AppError.prepareStackTrace = (error, calls) => {
    map ??= new SourceMap(JSON.parse(readFileSync(`${BUNDLE}.map`, 'utf8')));
    const places = calls
      .filter((call) => call.getFileName() === BUNDLE)
      .map((call) => map?.findEntry(Number(call.getLineNumber()) - 1, Number(call.getColumnNumber()) - 1))
      .flatMap((place) => (place && 'originalSource' in place ? place : []))
      .filter(({ originalSource }) => !originalSource.includes('node_modules'))
      .map(({ originalSource, originalLine }) => `.${originalSource}:${originalLine + 1}`);
    return [error, ...places].join('\n    at ');
  };
};

type Native = Record<string, object | null>;

/** Reports calls to native modules and functions that do not exist. */
const reportUnknownCalls = (modules: Native, report: Report): Native => {
  const isConstant = (key: string | symbol) => typeof key === 'symbol' || /^[A-Z_]+$/.test(key);
  const watchOne = <Things extends object>(things: Things, owner = ''): Things =>
    new Proxy(things, {
      get: (_things, key) => {
        if (!isConstant(key) && !(key in things)) report(`Unknown native call: ${owner}${String(key)}`);
        return things[key as keyof Things];
      },
    });
  const watched = Object.entries(modules).map(([name, module]) => [name, module && watchOne(module, `${name}.`)]);
  return watchOne(Object.fromEntries(watched));
};

interface Entries {
  AppRegistry: () => { runApplication: (name: string, parameters: unknown) => void };
  RCTDeviceEventEmitter: () => { emit: Emit };
}

export const startPhone = async () => {
  const layOut = await makeLayout();
  const app = vm.createContext(makeGlobals());
  const AppError = vm.runInContext('globalThis.global = globalThis; Error', app) as ErrorConstructor;
  mapStackTraces(AppError);
  const report: Report = (problem) => fail(new AppError(problem));
  const parse = vm.runInContext('JSON.parse', app) as typeof JSON.parse;
  const toApp: ToApp = (value) => parse(JSON.stringify(value));

  const entries = {} as Entries;
  const emit: Emit = (event, value) => entries.RCTDeviceEventEmitter().emit(event, toApp(value));

  const { fabric, dom, ...views } = makeViews(toApp, report, emit, layOut);
  const expo = makeExpo();
  Object.assign(app, {
    RN$registerCallableModule: (name: keyof Entries, load: never) => (entries[name] = load),
    nativeFabricUIManager: fabric,
    nativeModuleProxy: reportUnknownCalls({ ...makeModules(toApp, emit, report), NativeDOMCxx: dom }, report),
    expo: { ...expo, modules: reportUnknownCalls(expo.modules, report) },
  });

  const bundle = readFileSync(BUNDLE, 'utf8').replaceAll('http://backend.invalid', mainApp());
  vm.runInContext(bundle, app, { filename: BUNDLE });
  const rootTag = 11;
  entries.AppRegistry().runApplication('main', toApp({ rootTag, initialProps: {}, fabric: true }));
  return { ...makeUser(views), whileBusy: views.whileBusy, turnOff: () => app.RN$stopSurface(rootTag) };
};

export type Phone = Awaited<ReturnType<typeof startPhone>>;
