import type { ReactNode } from 'react';
import { SettlingRewardBanner } from '../missions/SettlingRewardBanner';

/** Stands between the sections of the feed and its products. */
export const HomeBrowsingRewardInitialBanner = (props: {
  renderWrapper: (banner: ReactNode) => ReactNode;
}) => <SettlingRewardBanner {...props} from={0.95} fullWidth initial />;
