import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { BrowsingRewardBanner } from './BrowsingRewardBanner';

function ScaleIn({ from, children }: { from: number; children: ReactNode }) {
  const [scaleX] = useState(() => new Animated.Value(from));
  useEffect(() => {
    const settling = Animated.timing(scaleX, { toValue: 1, duration: 150, useNativeDriver });
    settling.start();
    return () => settling.stop();
  }, [scaleX]);
  return <Animated.View style={{ transform: [{ scaleX }] }}>{children}</Animated.View>;
}

/** Appears a little wider or narrower than it is, and settles. */
export const AnimatedRewardBanner = ({
  from,
  renderWrapper,
  ...bannerProps
}: ComponentProps<typeof BrowsingRewardBanner> & { from: number }) => (
  <BrowsingRewardBanner
    {...bannerProps}
    renderWrapper={(banner) => renderWrapper(banner && <ScaleIn from={from}>{banner}</ScaleIn>)}
  />
);
