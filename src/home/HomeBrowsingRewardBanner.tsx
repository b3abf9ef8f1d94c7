import type { ReactNode } from 'react';
import { useScreenBrowsingRewardHandler } from '../missions/ScreenBrowsingRewardProvider';
import { SettlingRewardBanner } from '../missions/SettlingRewardBanner';

/** Stays at the top of the feed while the user scrolls through the products. */
export function HomeBrowsingRewardBanner(props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) {
  const { isScrolling } = useScreenBrowsingRewardHandler();
  return <SettlingRewardBanner {...props} from={1.1} isScrolling={isScrolling} />;
}
