import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, TurboModuleRegistry, type ViewStyle } from 'react-native';

type Events =
  | 'loaded'
  | 'error'
  | 'opened'
  | 'clicked'
  | 'closed'
  | 'paid'
  | 'rewarded_loaded'
  | 'rewarded_earned_reward';

/** An ad that covers the screen. It can be loaded again once it was shown. */
export interface FullScreenAd {
  adUnitId: string;
  loaded: boolean;
  load(): void;
  show(): Promise<void>;
  /** Gives the function that ends the listening. */
  addAdEventListener(type: Events, listener: (payload?: unknown) => void): () => void;
  removeAllListeners(): void;
}

/** An ad that the application draws itself. */
export interface NativeAd {
  headline: string;
  body: string;
  /** The words on its button. */
  callToAction: string;
  icon: { url: string } | null;
  images: { url: string }[] | null;
  destroy(): void;
}

interface FullScreenAds {
  createForAdRequest(adUnitId: string, options: object): FullScreenAd;
}

/** What the application uses of the SDK. */
export interface GoogleAds {
  MobileAds(): {
    initialize(): Promise<unknown>;
    setRequestConfiguration(configuration: object): Promise<void>;
    openAdInspector(): Promise<void>;
  };
  RewardedAd: FullScreenAds;
  InterstitialAd: FullScreenAds;
  NativeAd: { createForAdRequest(adUnitId: string, options: object): Promise<NativeAd> };
  NativeAdView: ComponentType<{
    nativeAd: NativeAd;
    style?: StyleProp<ViewStyle>;
    children?: ReactNode;
  }>;
  NativeAsset: ComponentType<{
    assetType: 'icon' | 'headline' | 'body' | 'callToAction';
    children: ReactNode;
  }>;
}

/** The SDK ends an application that has no id of an ad account, so that builds without one go without the SDK. */
export const googleAds: GoogleAds | undefined = TurboModuleRegistry.get('RNGoogleMobileAdsModule')
  ? require('react-native-google-mobile-ads')
  : undefined;
