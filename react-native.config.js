// Gradle reads this file by itself, without Expo's tools.
require('@expo/env').load(__dirname, { silent: true });

// An advertising SDK enters a build only with its key. Google's would else end the application at its start.
const { ADMOB_APPLICATION_ID, EXPO_PUBLIC_AD_MEDIATION_KEY } = process.env;
const leftOut = { platforms: { android: null } };

module.exports = {
  dependencies: {
    ...(!ADMOB_APPLICATION_ID && { 'react-native-google-mobile-ads': leftOut }),
    ...(!EXPO_PUBLIC_AD_MEDIATION_KEY && { 'react-native-applovin-max': leftOut }),
  },
};
