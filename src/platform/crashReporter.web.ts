/** The browser version sends no crash reports. */
export const crashReporter = {
  recordError: (_error: Error): void => {},
  log: (_line: string): void => {},
  setUser: (_userId: string, _attributes: Record<string, string>): void => {},
};
