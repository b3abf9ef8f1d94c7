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
  },
  web: { bundler: 'metro', output: 'single' },
  // The React Compiler shows old values in components that observe MobX stores.
  experiments: { reactCompiler: false },
};
