import { TurboModuleRegistry } from 'react-native';

type AdMediation = Pick<
  typeof import('react-native-applovin-max'),
  'AppLovinMAX' | 'RewardedAd' | 'InterstitialAd'
>;

/** Full-screen ads of several networks. Undefined in builds without a key, which don't contain the SDK. */
export const adMediation: AdMediation | undefined = TurboModuleRegistry.get('AppLovinMAX')
  ? require('react-native-applovin-max')
  : undefined;
