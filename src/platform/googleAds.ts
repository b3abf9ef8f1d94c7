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

/** After `show`, call `load` to get the next ad. */
export interface FullScreenAd {
  adUnitId: string;
  loaded: boolean;
  load(): void;
  show(): Promise<void>;
  /** Returns an unsubscribe function. */
  addAdEventListener(type: Events, listener: (payload?: unknown) => void): () => void;
  removeAllListeners(): void;
}

/** An ad that the app renders with its own components. */
export interface NativeAd {
  headline: string;
  body: string;
  callToAction: string;
  icon: { url: string } | null;
  images: { url: string }[] | null;
  destroy(): void;
}

interface FullScreenAds {
  createForAdRequest(adUnitId: string, options: object): FullScreenAd;
}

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

/** Undefined in builds without an ad account, because the SDK would crash without an account id. */
export const googleAds: GoogleAds | undefined = TurboModuleRegistry.get('RNGoogleMobileAdsModule')
  ? require('react-native-google-mobile-ads')
  : undefined;
