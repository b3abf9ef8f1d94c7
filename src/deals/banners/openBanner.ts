import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';

/** Where a banner of the server's leads: to a product, a named list or any screen. */
export interface BannerTarget {
  itemId?: string;
  screen?: string;
  /** Of the list. */
  screenName?: string;
  [member: string]: unknown;
}

interface BannerTargetParams {
  /** Of the event log. */
  location: string;
  /** What the product page is told. */
  isFrom: string;
  /** The same unless given. */
  enteringComponent?: string;
  /** Before the name of a screen in the log. */
  prefix?: string;
}

/** Follows a banner, and records where it led. */
export function openBanner(
  navigation: AppNavigation,
  banner: BannerTarget,
  { location, isFrom, enteringComponent = isFrom, prefix = '' }: BannerTargetParams,
) {
  const { itemId, screen, screenName } = banner;
  const record = (action: string) => BackendApis.recordEventLog(location, action);
  if (itemId) {
    openLegacyItem(navigation, {
      itemId,
      itemInfo: banner,
      enteringComponent,
      isFrom,
    });
    record(`itemScreen_${itemId}`);
  } else if (screen === 'CertainItemScreen') {
    navigation.navigate(screen, { screenName });
    record(`CertainItemScreen_${screenName}`);
  } else if (screen) {
    navigation.navigate(screen);
    record(prefix + screen);
  }
}
