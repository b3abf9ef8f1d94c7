import type { ReactNode } from 'react';
import { AnimatedRewardBanner } from '../missions/AnimatedRewardBanner';

/** The browsing reward before the user scrolls, between the sections of the feed and its products. */
export const HomeBrowsingRewardInitialBanner = (props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) => <AnimatedRewardBanner {...props} initialScale={0.95} fullWidth initial />;
