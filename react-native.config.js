// Gradle runs this file, but doesn't load `.env` by itself.
require('@expo/env').load(__dirname, { silent: true });

// An advertising SDK is built in only if its key is set. Google's SDK would crash the app without a key.
const { ADMOB_APPLICATION_ID, EXPO_PUBLIC_AD_MEDIATION_KEY } = process.env;
const leftOut = { platforms: { android: null } };

module.exports = {
  dependencies: {
    ...(!ADMOB_APPLICATION_ID && { 'react-native-google-mobile-ads': leftOut }),
    ...(!EXPO_PUBLIC_AD_MEDIATION_KEY && { 'react-native-applovin-max': leftOut }),
  },
};
