import type { ReactNode } from 'react';
import { AnimatedRewardBanner } from '../missions/AnimatedRewardBanner';

/** Invites the user to browse the products. */
export const HomeBrowsingRewardInitialBanner = (props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) => <AnimatedRewardBanner {...props} initialScale={0.95} fullWidth initial />;
