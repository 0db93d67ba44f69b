import { getCrashlytics, log, recordError, setAttributes, setUserId } from '@react-native-firebase/crashlytics';

/** Ignores all failures, because the app also has to work in a build without a Firebase configuration. */
const quietly = (report: (crashlytics: ReturnType<typeof getCrashlytics>) => unknown): void => {
  try {
    Promise.resolve(report(getCrashlytics())).catch(() => {});
  } catch {
    // No configuration in this build.
  }
};

export const crashReporter = {
  recordError: (error: Error): void => quietly((crashlytics) => recordError(crashlytics, error)),
  log: (line: string): void => quietly((crashlytics) => log(crashlytics, line)),
  setUser: (userId: string, attributes: Record<string, string>): void => {
    quietly((crashlytics) => setUserId(crashlytics, userId));
    quietly((crashlytics) => setAttributes(crashlytics, attributes));
  },
};
