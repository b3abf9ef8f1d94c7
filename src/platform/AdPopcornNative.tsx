import { useEffect } from 'react';
import { requireNativeComponent, UIManager, type ViewProps } from 'react-native';

type Listener = (event: unknown) => void;

interface Props {
  appKey: string;
  placementId: string;
  nativeWidth: number;
  nativeHeight: number;
  onNativeAdLoadSuccess?: Listener;
  onNativeAdLoadFailed?: Listener;
  onNativeImpression?: Listener;
  onNativeClicked?: Listener;
}

const name = 'AdPopcornSSPNativeAd';
/** Undefined in builds without this native view, whose code isn't part of this repository. */
const NativeView = UIManager.hasViewManagerConfig(name)
  ? requireNativeComponent<Props & ViewProps>(name)
  : undefined;

/** Shows an ad from the network AdPopcorn. If the native view is missing, calls `onNativeAdLoadFailed`. */
export function AdPopcornNative(props: Props) {
  const { nativeWidth: width, nativeHeight: height, onNativeAdLoadFailed } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reported once, on mount
  useEffect(() => {
    if (!NativeView) onNativeAdLoadFailed?.(undefined);
  }, []);
  return NativeView && <NativeView {...props} style={{ width, height }} />;
}
