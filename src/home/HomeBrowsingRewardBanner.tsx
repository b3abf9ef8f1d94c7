import type { ReactNode } from 'react';
import { AnimatedRewardBanner } from '../missions/AnimatedRewardBanner';
import { useScreenBrowsingRewardHandler } from '../missions/ScreenBrowsingRewardProvider';

/** The countdown of the browsing reward. Stays at the top of the feed while the user scrolls through the products. */
export function HomeBrowsingRewardBanner(props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) {
  const { isScrolling } = useScreenBrowsingRewardHandler();
  return <AnimatedRewardBanner {...props} initialScale={1.1} isScrolling={isScrolling} />;
}
