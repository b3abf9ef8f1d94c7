/*
 * Wraps the reward banner in a short horizontal stretch. The animated wrapper exists only while
 * there is a banner, so a banner that disappears and comes back is animated again.
 */
import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { BrowsingRewardBanner } from './BrowsingRewardBanner';

function ScaleIn({ initialScale, children }: { initialScale: number; children: ReactNode }) {
  // Created once per mount, so a later change of `initialScale` has no effect on a banner already
  // shown.
  const [scaleX] = useState(() => new Animated.Value(initialScale));
  useEffect(() => {
    const animation = Animated.timing(scaleX, { toValue: 1, duration: 150, useNativeDriver });
    animation.start();
    // Stops an unfinished animation when the banner goes away.
    return () => animation.stop();
  }, [scaleX]);
  return <Animated.View style={{ transform: [{ scaleX }] }}>{children}</Animated.View>;
}

/** Animates the banner's horizontal scale from `initialScale` to 1. */
export const AnimatedRewardBanner = ({
  initialScale,
  renderWrapper,
  ...bannerProps
}: ComponentProps<typeof BrowsingRewardBanner> & { initialScale: number }) => (
  <BrowsingRewardBanner
    {...bannerProps}
    renderWrapper={(banner) =>
      renderWrapper(banner && <ScaleIn initialScale={initialScale}>{banner}</ScaleIn>)
    }
  />
);
