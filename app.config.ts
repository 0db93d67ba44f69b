import { copyFile, mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidColors,
  withAndroidManifest,
  withDangerousMod,
  withPodfileProperties,
} from 'expo/config-plugins';
import { version } from './package.json';

const THEME_COLOR = '#015E54';
const NOTIFICATION_ICON = './assets/notification-icon.png';

/** Customers read in it what businesses share. Whoever has both apps on the phone must be able to tell them apart. */
const isPartyApp = process.env.EXPO_PUBLIC_PAVORA_VARIANT?.endsWith('_PARTY');

/** The same in both stores, unless a build is published under a name of its own. */
const appId = process.env.PAVORA_APP_ID || (isPartyApp ? 'app.pavora.party' : 'app.pavora');

/** The files of a Firebase project. Without them the app has no crash reports and no push messages. */
const firebaseAndroid = process.env.GOOGLE_SERVICES_FILE;
const firebaseIos = process.env.GOOGLE_SERVICES_PLIST;
const firebasePlugins: ExpoConfig['plugins'] =
  firebaseAndroid || firebaseIos
    ? [
        '@react-native-firebase/app',
        '@react-native-firebase/crashlytics',
        // It takes both from the native project, under the names that `withNotificationIcon` gives them.
        [
          '@react-native-firebase/messaging',
          { android: { notificationIcon: NOTIFICATION_ICON, notificationColor: THEME_COLOR } },
        ],
      ]
    : [];

/** Firebase comes as Swift packages, which iOS links into dynamic frameworks only. */
const withDynamicFrameworks: ConfigPlugin = (config) =>
  withPodfileProperties(config, (pods) => ({
    ...pods,
    modResults: { ...pods.modResults, 'ios.useFrameworks': 'dynamic' },
  }));

/** Android tells an app nothing of the others that it does not name. Many shops have only the business edition. */
const withWhatsApp: ConfigPlugin = (config) =>
  withAndroidManifest(config, ({ modResults, ...manifest }) => {
    const editions = ['com.whatsapp', 'com.whatsapp.w4b'];
    modResults.manifest.queries[0].package = editions.map((id) => ({ $: { 'android:name': id } }));
    return { ...manifest, modResults };
  });

/**
 * What the phone's settings, another SIM card or a barcode scanner can change while the app runs. Android begins an app anew
 * for each change that it does not take itself, and a half-written bill would be gone.
 */
const takenChanges = [
  ...['density', 'fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection'],
  ...['mcc', 'mnc', 'navigation', 'touchscreen', 'colorMode'],
];

const withTakenChanges: ConfigPlugin = (config) =>
  withAndroidManifest(config, ({ modResults, ...manifest }) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(modResults);
    const taken = new Set([...(activity['android:configChanges'] ?? '').split('|'), ...takenChanges]);
    activity['android:configChanges'] = [...taken].join('|');
    return { ...manifest, modResults };
  });

/** Android draws the icon of a notification by its outline alone, and that of the app's own icon is a plain shape. */
const withNotificationIcon: ConfigPlugin = (config) => {
  const color = { name: 'notification_icon_color', value: THEME_COLOR };
  const coloured = withAndroidColors(config, ({ modResults, ...colors }) => ({
    ...colors,
    modResults: AndroidConfig.Colors.assignColorValue(modResults, color),
  }));
  return withDangerousMod(coloured, [
    'android',
    async (project) => {
      const { projectRoot, platformProjectRoot } = project.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/res/drawable-xxxhdpi');
      await mkdir(folder, { recursive: true });
      await copyFile(join(projectRoot, NOTIFICATION_ICON), join(folder, 'notification_icon.png'));
      return project;
    },
  ]);
};

/** What businesses share lies under this address, and opens in the party app where that is installed. */
const webClient = process.env.EXPO_PUBLIC_PAVORA_WEB_PRODUCTION;
const sharedLinks = isPartyApp && webClient ? new URL('view/', webClient) : undefined;

/** The phone book is only read, and drawing over other apps is for debug builds, which ask for it themselves. */
const neverAsked = ['WRITE_CONTACTS', 'SYSTEM_ALERT_WINDOW', 'VIBRATE'];
/** Customers only read. */
const neverAskedOfParties = ['READ_CONTACTS', 'CAMERA', 'READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'];
const blocked = isPartyApp ? [...neverAsked, ...neverAskedOfParties] : neverAsked;

const fonts = ['Roboto-Regular', 'Roboto-Medium', 'Roboto-Bold', 'Constantia_bold'];

const config: ExpoConfig = {
  name: isPartyApp ? 'Pavora Party' : 'Pavora',
  slug: 'pavora',
  version,
  orientation: 'portrait',
  icon: './assets/icon.png',
  android: {
    package: appId,
    googleServicesFile: firebaseAndroid,
    intentFilters: sharedLinks && [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: [{ scheme: 'https', host: sharedLinks.hostname, pathPrefix: sharedLinks.pathname }],
      },
    ],
    blockedPermissions: blocked.map((name) => `android.permission.${name}`),
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: THEME_COLOR },
  },
  ios: {
    bundleIdentifier: appId,
    googleServicesFile: firebaseIos,
    associatedDomains: sharedLinks && [`applinks:${sharedLinks.hostname}`],
    entitlements: firebaseIos ? { 'aps-environment': 'production' } : undefined,
    infoPlist: {
      // Shows the folder with what was downloaded in the phone's own Files app.
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
      // The list of apps offers to keep a shared picture, and iOS ends an app that cannot say why.
      NSPhotoLibraryAddUsageDescription: 'This app would like to add a picture to your photos.',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png', themeColor: THEME_COLOR },
  plugins: [
    ['expo-font', { fonts: fonts.map((name) => `./assets/fonts/${name}.ttf`) }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: THEME_COLOR }],
    ['expo-secure-store', { faceIDPermission: false }],
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-contacts', { contactsPermission: 'This app would like to view your contacts.' }],
    ...firebasePlugins,
  ],
};

export default withNotificationIcon(withWhatsApp(withTakenChanges(withDynamicFrameworks(config))));
