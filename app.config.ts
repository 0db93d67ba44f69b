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

/** Whether to build the party app, for customers. Its name and id differ, because a phone may have both apps. */
const isPartyApp = process.env.EXPO_PUBLIC_PAVORA_VARIANT?.endsWith('_PARTY');

/** The app's id in both stores. PAVORA_APP_ID replaces it when a build is published under another one. */
const appId = process.env.PAVORA_APP_ID || (isPartyApp ? 'app.pavora.party' : 'app.pavora');

/** The store accepts an update only if its code is higher than the last one. Version 1.2.3 has the code 10203. */
const versionCode = version.split('.').reduce((code, part) => code * 100 + Number(part), 0);

/**
 * The files of a Firebase project. Without them the app has no crash reports and no push messages. A setting that was
 * left empty in `.env` counts as missing: Expo would try to copy the file.
 */
const firebaseAndroid = process.env.GOOGLE_SERVICES_FILE || undefined;
const firebaseIos = process.env.GOOGLE_SERVICES_PLIST || undefined;
const firebasePlugins: ExpoConfig['plugins'] =
  firebaseAndroid || firebaseIos
    ? [
        '@react-native-firebase/app',
        '@react-native-firebase/crashlytics',
        // This plugin only names the icon and the colour. `withNotificationIcon` adds them to the native project.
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

/** Android hides other apps unless the manifest names them. Many shops have only WhatsApp Business. */
const withWhatsApp: ConfigPlugin = (config) =>
  withAndroidManifest(config, ({ modResults, ...manifest }) => {
    const editions = ['com.whatsapp', 'com.whatsapp.w4b'];
    modResults.manifest.queries[0].package = editions.map((id) => ({ $: { 'android:name': id } }));
    return { ...manifest, modResults };
  });

/**
 * Changes that the user's settings, another SIM card or a barcode scanner may cause while the app runs. Android
 * restarts an app on each change that the app does not handle itself, and a half-written bill would be lost.
 */
const handledConfigChanges = [
  ...['density', 'fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection'],
  ...['mcc', 'mnc', 'navigation', 'touchscreen', 'colorMode'],
];

const withHandledConfigChanges: ConfigPlugin = (config) =>
  withAndroidManifest(config, ({ modResults, ...manifest }) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(modResults);
    const taken = new Set([...(activity['android:configChanges'] ?? '').split('|'), ...handledConfigChanges]);
    activity['android:configChanges'] = [...taken].join('|');
    return { ...manifest, modResults };
  });

/** Notifications need their own icon: Android shows only its outline, and that of the app icon is a plain shape. */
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

/** Links to what businesses share begin with this URL. They open the party app if it is installed. */
const webClient = process.env.EXPO_PUBLIC_PAVORA_WEB_PRODUCTION;
const sharedLinks = isPartyApp && webClient ? new URL('view/', webClient) : undefined;

/** Expo asks for these, but the app only reads contacts. Debug builds add SYSTEM_ALERT_WINDOW themselves. */
const unusedPermissions = ['WRITE_CONTACTS', 'SYSTEM_ALERT_WINDOW', 'VIBRATE'];
/** The party app only shows what has been shared, so it needs none of these either. */
const unusedPartyPermissions = ['READ_CONTACTS', 'CAMERA', 'READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'];
const blocked = isPartyApp ? [...unusedPermissions, ...unusedPartyPermissions] : unusedPermissions;

const fonts = ['Roboto-Regular', 'Roboto-Medium', 'Roboto-Bold', 'Constantia_bold'];

const config: ExpoConfig = {
  name: isPartyApp ? 'Pavora Party' : 'Pavora',
  slug: 'pavora',
  version,
  orientation: 'portrait',
  icon: './assets/icon.png',
  android: {
    package: appId,
    versionCode,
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
    // The app only uses the phone's own encryption, as for HTTPS. Without this entry, the App Store asks about it after
    // every upload.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      // Shows downloaded files in the phone's Files app.
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
      // The share sheet offers to save a picture to Photos. Without this text iOS would then end the app.
      NSPhotoLibraryAddUsageDescription:
        'A picture that you share, such as that of an item, can be added to your photos.',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png', themeColor: THEME_COLOR },
  plugins: [
    ['expo-font', { fonts: fonts.map((name) => `./assets/fonts/${name}.ttf`) }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: THEME_COLOR }],
    ['expo-secure-store', { faceIDPermission: false }],
    // Apple rejects an app whose texts don't say what it needs the camera, the photos or the contacts for.
    [
      'expo-image-picker',
      {
        cameraPermission: 'You can scan barcodes and take pictures, such as those of your items and bills.',
        photosPermission: 'You can add photos to your items and vouchers, such as a picture of a bill.',
        microphonePermission: false,
      },
    ],
    ['expo-contacts', { contactsPermission: 'You can choose contacts to send them bills and statements.' }],
    ...firebasePlugins,
  ],
};

export default withNotificationIcon(withWhatsApp(withHandledConfigChanges(withDynamicFrameworks(config))));
