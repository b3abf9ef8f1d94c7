import type { ReactNode } from 'react';
import { AnimatedRewardBanner } from '../missions/AnimatedRewardBanner';

/** Announces the browsing reward before the user scrolls. The banner is directly above the products. */
export const HomeBrowsingRewardInitialBanner = (props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) => <AnimatedRewardBanner {...props} initialScale={0.95} fullWidth initial />;
