import { useEffect } from 'react';
import type * as Android from './AdPopcornNative';

/** AdPopcorn doesn't support browsers, so each ad fails to load. */
export const AdPopcornNative: typeof Android.AdPopcornNative = ({ onNativeAdLoadFailed }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: reported once, on mount
  useEffect(() => onNativeAdLoadFailed?.(undefined), []);
  return undefined;
};
