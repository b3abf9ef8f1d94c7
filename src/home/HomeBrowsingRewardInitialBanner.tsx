import type { ReactNode } from 'react';
import { AnimatedRewardBanner } from '../missions/AnimatedRewardBanner';

/** Announces the browsing reward before the user scrolls. */
export const HomeBrowsingRewardInitialBanner = (props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) => <AnimatedRewardBanner {...props} initialScale={0.95} fullWidth initial />;
