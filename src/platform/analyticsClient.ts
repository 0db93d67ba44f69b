import { Mixpanel } from 'mixpanel-react-native';
import { MIXPANEL_TOKEN } from '@/resources/environment';

export interface AnalyticsClient {
  getDistinctId: () => Promise<string>;
  identify: (distinctId: string) => Promise<void>;
  /** Forgets the identified user. */
  reset: () => void;
  track: (event: string) => void;
  /** Creates a profile for the identified user. */
  beginProfile: () => void;
}

/** Returns nothing in a build without a project token. */
export const openAnalytics = async (): Promise<AnalyticsClient | undefined> => {
  if (!MIXPANEL_TOKEN) return undefined;
  const mixpanel = new Mixpanel(MIXPANEL_TOKEN, false);
  await mixpanel.init();
  return {
    getDistinctId: () => mixpanel.getDistinctId(),
    identify: (distinctId) => mixpanel.identify(distinctId),
    reset: () => mixpanel.reset(),
    track: (event) => mixpanel.track(event),
    beginProfile: () => mixpanel.getPeople().setOnce('$created', new Date().toISOString()),
  };
};
