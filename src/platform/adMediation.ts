import { AppLovinMAX } from 'react-native-applovin-max';

export async function startAdMediation(sdkKey: string, userId: string): Promise<void> {
  AppLovinMAX.setUserId(userId);
  await AppLovinMAX.initialize(sdkKey);
}
