/** One build of the app: which backend it talks to, whose app it is, and whether test aids are on. */
export interface BuildVariant {
  testing: boolean;
  /** The business's own app; otherwise the app for its customers and suppliers. */
  isMainApp: boolean;
  /** Chooses the index of the hosted search. */
  mode?: 'production' | 'development';
  baseUrl: string;
  webUrl?: string;
  deepLinkUrl?: string;
}

/**
 * URLs that the build does not set are on the page's own origin, because the local backend serves the app and all its
 * services from there. A phone has no page, so such a URL stays empty.
 */
const onThisPage = (path: string): string => {
  const origin = globalThis.location?.origin;
  return origin ? origin + path : '';
};

// These names must be written out in full, because the bundler replaces them with their values.
const PRODUCTION_API = process.env.EXPO_PUBLIC_PAVORA_API_PRODUCTION || onThisPage('/api');
const STAGING_API = process.env.EXPO_PUBLIC_PAVORA_API_STAGING || onThisPage('/api');
const TEST_API = process.env.EXPO_PUBLIC_PAVORA_API_TEST || onThisPage('/api');

/** The URLs of the web clients, which also show the public pages of the online store. */
export const WEB_PRODUCTION_URL = process.env.EXPO_PUBLIC_PAVORA_WEB_PRODUCTION || onThisPage('/');
export const WEB_STAGING_URL = process.env.EXPO_PUBLIC_PAVORA_WEB_DEVELOPMENT || onThisPage('/');

/** Links that contain this URL belong to the party app. Empty when the build names no web client. */
export const DEEPLINK_URL = WEB_PRODUCTION_URL && `${WEB_PRODUCTION_URL}view/`;

/** Where an invited person gets the app. */
export const INSTALL_URL = process.env.EXPO_PUBLIC_PAVORA_INSTALL_URL || WEB_PRODUCTION_URL;

/** The URLs of external services. Without `SEARCH_URL`, the search service's own hosts are used. */
export const SEARCH_URL = process.env.EXPO_PUBLIC_PAVORA_SEARCH_URL || onThisPage('');
export const GOOGLE_MAPS_URL = 'https://maps.googleapis.com';
export const GEOCODER_URL = process.env.EXPO_PUBLIC_PAVORA_GEOCODER_URL || onThisPage('') || GOOGLE_MAPS_URL;

/** A service whose key is missing is not set up. */
export const GOOGLE_MAPS_API_KEY = process.env.EXPO_PUBLIC_PAVORA_GOOGLE_MAPS_API_KEY ?? '';
export const ALGOLIA_ID = process.env.EXPO_PUBLIC_PAVORA_ALGOLIA_ID ?? '';
export const ALGOLIA_API_KEY = process.env.EXPO_PUBLIC_PAVORA_ALGOLIA_API_KEY ?? '';
export const MIXPANEL_TOKEN = process.env.EXPO_PUBLIC_PAVORA_MIXPANEL_TOKEN ?? '';

export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_PAVORA_SUPPORT_EMAIL ?? '';
export const SUPPORT_PHONE = process.env.EXPO_PUBLIC_PAVORA_SUPPORT_PHONE ?? '';

const shipped: BuildVariant = {
  testing: false,
  isMainApp: true,
  mode: 'production',
  baseUrl: PRODUCTION_API,
  webUrl: WEB_PRODUCTION_URL,
};

const variants: Partial<Record<string, BuildVariant>> = {
  DEV_STAGING_MAIN: {
    testing: true,
    isMainApp: true,
    mode: 'development',
    baseUrl: STAGING_API,
    webUrl: WEB_STAGING_URL,
  },
  DEV_PRODUCTION_MAIN: { testing: true, isMainApp: true, mode: 'production', baseUrl: PRODUCTION_API },
  DEV_STAGING_PARTY: { testing: true, isMainApp: false, baseUrl: STAGING_API, deepLinkUrl: DEEPLINK_URL },
  DEV_PRODUCTION_PARTY: { testing: true, isMainApp: false, baseUrl: PRODUCTION_API, deepLinkUrl: DEEPLINK_URL },
  RELEASE_STAGING_MAIN: {
    testing: false,
    isMainApp: true,
    mode: 'development',
    baseUrl: STAGING_API,
    webUrl: WEB_STAGING_URL,
  },
  RELEASE_PRODUCTION_MAIN: shipped,
  RELEASE_STAGING_PARTY: { testing: false, isMainApp: false, baseUrl: STAGING_API, deepLinkUrl: DEEPLINK_URL },
  RELEASE_PRODUCTION_PARTY: { testing: false, isMainApp: false, baseUrl: PRODUCTION_API, deepLinkUrl: DEEPLINK_URL },
  TEST_STAGING_MAIN: { testing: true, isMainApp: true, mode: 'development', baseUrl: TEST_API },
};

/** A missing or misspelt name builds the shipped variant, so that test aids are never on by mistake. */
export const ENVIRONMENT: Readonly<BuildVariant> = variants[process.env.EXPO_PUBLIC_PAVORA_VARIANT ?? ''] ?? shipped;

export const isMainApp = (): boolean => ENVIRONMENT.isMainApp;
