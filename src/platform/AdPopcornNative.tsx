import { useEffect } from 'react';
import { requireNativeComponent, UIManager, type ViewProps } from 'react-native';

type Listener = (event: unknown) => void;

interface Props {
  appKey: string;
  /** Of the spot. */
  placementId: string;
  nativeWidth: number;
  nativeHeight: number;
  onNativeAdLoadSuccess?: Listener;
  onNativeAdLoadFailed?: Listener;
  onNativeImpression?: Listener;
  onNativeClicked?: Listener;
}

const name = 'AdPopcornSSPNativeAd';
/** The view belongs to the Android project and may be missing. */
const NativeView = UIManager.hasViewManagerConfig(name)
  ? requireNativeComponent<Props & ViewProps>(name)
  : undefined;

/** An ad that its network draws. */
export function AdPopcornNative(props: Props) {
  const { nativeWidth: width, nativeHeight: height, onNativeAdLoadFailed } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => {
    if (!NativeView) onNativeAdLoadFailed?.(undefined);
  }, []);
  return NativeView && <NativeView {...props} style={{ width, height }} />;
}
