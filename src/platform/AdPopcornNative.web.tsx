import { useEffect } from 'react';
import type * as Android from './AdPopcornNative';

/** The network has nothing for browsers, which is told as any other ad that cannot be loaded. */
export const AdPopcornNative: typeof Android.AdPopcornNative = ({ onNativeAdLoadFailed }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => onNativeAdLoadFailed?.(undefined), []);
  return undefined;
};
