import type { AnalyticsClient } from './analyticsClient';

/** The browser version sends no analytics. */
export const openAnalytics = async (): Promise<AnalyticsClient | undefined> => undefined;
