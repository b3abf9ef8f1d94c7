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
    versionCode: 2391,
    googleServicesFile: process.env.GOOGLE_SERVICES_JSON ?? './google-services.json',
    adaptiveIcon: {
      foregroundImage: './assets/app/adaptive-icon.png',
      backgroundColor: '#ff3e3e',
    },
    permissions: [
      'ACCESS_BACKGROUND_LOCATION',
      'READ_CONTACTS',
      'READ_MEDIA_IMAGES',
      'READ_MEDIA_VISUAL_USER_SELECTED',
    ],
    // Packages ask for these; no feature needs them.
    blockedPermissions: ['android.permission.RECORD_AUDIO', 'android.permission.WRITE_CONTACTS'],
  },
  // Script bundles fit the installed application of the same version. The application itself says when to look for one.
  runtimeVersion: { policy: 'appVersion' },
  updates: { url: process.env.UPDATES_URL, checkAutomatically: 'NEVER' },
  web: { bundler: 'metro', output: 'single', favicon: './assets/app/favicon.png' },
  plugins: [
    [
      'expo-splash-screen',
      { image: './assets/app/launch-image.png', imageWidth: 200, backgroundColor: '#ffffff' },
    ],
    '@react-native-firebase/app',
    '@react-native-firebase/crashlytics',
    [
      '@react-native-kakao/core',
      {
        nativeAppKey: process.env.EXPO_PUBLIC_KAKAO_APP_KEY ?? 'none',
        android: { authCodeHandlerActivity: true },
      },
    ],
    // The SDK ends the application at its start if it finds no id.
    [
      'react-native-google-mobile-ads',
      { androidAppId: process.env.ADMOB_APP_ID ?? 'ca-app-pub-3940256099942544~3347511713' },
    ],
  ],
  // The React Compiler shows old values in components that observe MobX stores.
  experiments: { reactCompiler: false },
};
