const {
  withKakaoRepository,
  withLatestLink,
  withLightBars,
  withMissingSettingsNamed,
  withoutBackup,
  withoutOverlays,
  withoutRestarts,
  withRoomForGradle,
} = require('./scripts/androidPlugins');
const { buildNumber } = require('./src/config/build.json');

const { env } = process;

/**
 * Links to these pages open the app if it is installed. Don't add other pages of ours: links to them have to open in
 * the browser.
 */
const intentFilters = [
  [env.EXPO_PUBLIC_SHORT_LINK_URL, '/', 'pathPrefix'],
  [`https://${env.EXPO_PUBLIC_ATTRIBUTION_LINK_DOMAIN ?? ''}`, '/', 'pathPrefix'],
  [`https://${env.EXPO_PUBLIC_ATTRIBUTION_LINK_HOST ?? ''}`, '/', 'pathPrefix'],
  [env.EXPO_PUBLIC_WEB_URL, '/', 'path'],
  [env.EXPO_PUBLIC_BACKEND_URL, '/app', 'path'],
  [env.EXPO_PUBLIC_BACKEND_URL, '/app-url', 'path'],
  // Matches only `/applink` itself, because the app can't read short links such as `/applink/abc`.
  [env.EXPO_PUBLIC_BACKEND_URL, '/applink', 'path'],
]
  .filter(([address]) => /^https:\/\/./.test(address))
  .map(([address, page, part]) => {
    const { host, pathname } = new URL(address + page);
    return {
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: { scheme: 'https', host, [part]: pathname },
    };
  });

// This file is JavaScript, because Expo's config loader can't read TypeScript files with TypeScript 7 on Node.js 20.
module.exports = {
  name: '주미보',
  slug: 'zumivo',
  scheme: 'zumivo',
  version: '8.6.0',
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './assets/app/icon.png',
  android: {
    package: 'com.uvesma.zumivo.android',
    versionCode: buildNumber,
    googleServicesFile: env.GOOGLE_SERVICES_JSON || './google-services.json',
    adaptiveIcon: {
      foregroundImage: './assets/app/adaptive-icon.png',
      backgroundColor: '#ff3e3e',
    },
    allowBackup: false,
    intentFilters,
    permissions: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACTIVITY_RECOGNITION',
      'POST_NOTIFICATIONS',
      'READ_CONTACTS',
    ],
    blockedPermissions: [
      // No feature needs these permissions, but packages may request them.
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.RECORD_AUDIO',
      'android.permission.WRITE_CONTACTS',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      // If the app declared this permission, users would have to grant it before a web page could open the camera app.
      'android.permission.CAMERA',
    ],
  },
  // An update is installed only on builds with the same version and build number, because other builds may contain
  // other native packages.
  runtimeVersion: { policy: 'nativeVersion' },
  // Accepts only signed updates, because updates contain code. Without a certificate, updates are off.
  updates: env.UPDATES_CERTIFICATE
    ? {
        url: env.UPDATES_URL,
        checkAutomatically: 'ON_ERROR_RECOVERY',
        codeSigningCertificate: env.UPDATES_CERTIFICATE,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      }
    : { enabled: false, checkAutomatically: 'NEVER' },
  web: { bundler: 'metro', output: 'single', favicon: './assets/app/favicon.png' },
  plugins: [
    [
      'expo-splash-screen',
      { image: './assets/app/launch-image.png', imageWidth: 200, backgroundColor: '#ffffff' },
    ],
    ['expo-secure-store', { configureAndroidBackup: false }],
    withoutBackup,
    withLatestLink,
    withLightBars,
    withoutOverlays,
    withoutRestarts,
    withKakaoRepository,
    withRoomForGradle,
    withMissingSettingsNamed,
    '@react-native-firebase/app',
    '@react-native-firebase/crashlytics',
    // Uploads source maps. Omitted without a Sentry project, because the plugin would break the release build.
    ...(env.SENTRY_PROJECT
      ? [
          [
            '@sentry/react-native',
            { url: env.SENTRY_URL, organization: env.SENTRY_ORG, project: env.SENTRY_PROJECT },
          ],
        ]
      : []),
    [
      '@react-native-kakao/core',
      {
        nativeAppKey: env.EXPO_PUBLIC_KAKAO_APP_KEY ?? 'none',
        android: {
          authCodeHandlerActivity: true,
          // Opens the app when the user taps a button of a message shared in KakaoTalk.
          forwardKakaoLinkIntentFilterToMainActivity: true,
        },
      },
    ],
    ...(env.ADMOB_APPLICATION_ID
      ? [['react-native-google-mobile-ads', { androidAppId: env.ADMOB_APPLICATION_ID }]]
      : []),
    [
      'onesignal-expo-plugin',
      {
        mode: 'production',
        smallIcons: ['./assets/app/notification-icon.png'],
        smallIconAccentColor: '#FF3E3E',
      },
    ],
  ],
  // Off, because the React Compiler renders stale values in MobX `observer` components.
  experiments: { reactCompiler: false },
};
