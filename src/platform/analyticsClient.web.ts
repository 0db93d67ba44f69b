import type { AnalyticsClient } from './analyticsClient';

/** What is done in a browser is not counted. */
export const openAnalytics = async (): Promise<AnalyticsClient | undefined> => undefined;
