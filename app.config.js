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
 * Where shared links lead. On phones these open the application, if it is there, and nothing else does: whoever leaves
 * it for another page of ours would come straight back.
 */
const intentFilters = [
  [env.EXPO_PUBLIC_SHORT_LINK_URL, '/', 'pathPrefix'],
  [`https://${env.EXPO_PUBLIC_ATTRIBUTION_LINK_DOMAIN ?? ''}`, '/', 'pathPrefix'],
  [`https://${env.EXPO_PUBLIC_ATTRIBUTION_LINK_HOST ?? ''}`, '/', 'pathPrefix'],
  [env.EXPO_PUBLIC_WEB_URL, '/', 'path'],
  [env.EXPO_PUBLIC_BACKEND_URL, '/app', 'path'],
  [env.EXPO_PUBLIC_BACKEND_URL, '/app-url', 'path'],
  // The short ones below it say nothing to the application. A browser follows them to where they lead.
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

// Read by Expo's tools. It is JavaScript because their loader cannot read a TypeScript file next to TypeScript 7.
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
      // Packages ask for these; no feature needs them.
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.RECORD_AUDIO',
      'android.permission.WRITE_CONTACTS',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      // Pages may open the phone's camera only in an application that does not name this one.
      'android.permission.CAMERA',
    ],
  },
  // Script bundles fit the installed application of the same version and build number: another build may have other native
  // packages. The application itself says when to look for one.
  runtimeVersion: { policy: 'nativeVersion' },
  // Phones run what comes from there, so they take only what is signed. After a start that crashed the system looks for a
  // repaired one by itself.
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
    // Release builds send the crash reporter what its stacks are read with. Without its project they would fail.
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
          // The buttons of a message that was shared in KakaoTalk.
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
  // The React Compiler shows old values in components that observe MobX stores.
  experiments: { reactCompiler: false },
};
