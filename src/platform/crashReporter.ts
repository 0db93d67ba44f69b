import { getCrashlytics, log, recordError, setAttributes, setUserId } from '@react-native-firebase/crashlytics';

/** Ignores all failures: without a Firebase configuration a build has no crash reports, and works all the same. */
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
