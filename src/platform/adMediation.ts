import { TurboModuleRegistry } from 'react-native';

type AdMediation = Pick<
  typeof import('react-native-applovin-max'),
  'AppLovinMAX' | 'RewardedAd' | 'InterstitialAd'
>;

/** The SDK for full-screen ads of several networks. Undefined in builds without a key. */
export const adMediation: AdMediation | undefined = TurboModuleRegistry.get('AppLovinMAX')
  ? require('react-native-applovin-max')
  : undefined;
