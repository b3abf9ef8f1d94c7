import { TurboModuleRegistry } from 'react-native';

type AdMediation = Pick<
  typeof import('react-native-applovin-max'),
  'AppLovinMAX' | 'RewardedAd' | 'InterstitialAd'
>;

/** Full-screen ads of several networks. Builds without a key of theirs go without the SDK. */
export const adMediation: AdMediation | undefined = TurboModuleRegistry.get('AppLovinMAX')
  ? require('react-native-applovin-max')
  : undefined;
