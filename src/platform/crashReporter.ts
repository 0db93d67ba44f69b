import { getCrashlytics, log, recordError, setAttributes, setUserId } from '@react-native-firebase/crashlytics';

/** A build without a Firebase configuration has no crash reports, and nothing of the app depends on them. */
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
