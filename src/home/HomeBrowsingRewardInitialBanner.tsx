import type { ReactNode } from 'react';
import { AnimatedRewardBanner } from '../missions/AnimatedRewardBanner';

/** Stands between the sections of the feed and its products. */
export const HomeBrowsingRewardInitialBanner = (props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) => <AnimatedRewardBanner {...props} initialScale={0.95} fullWidth initial />;
