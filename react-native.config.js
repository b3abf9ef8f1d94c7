// Loads `.env`, because Gradle reads this file without Expo's tools.
require('@expo/env').load(__dirname, { silent: true });

// An advertising SDK is part of the build only if its key is set. Without a key, Google's SDK would crash the app at
// start-up.
const { ADMOB_APPLICATION_ID, EXPO_PUBLIC_AD_MEDIATION_KEY } = process.env;
const leftOut = { platforms: { android: null } };

module.exports = {
  dependencies: {
    ...(!ADMOB_APPLICATION_ID && { 'react-native-google-mobile-ads': leftOut }),
    ...(!EXPO_PUBLIC_AD_MEDIATION_KEY && { 'react-native-applovin-max': leftOut }),
  },
};
