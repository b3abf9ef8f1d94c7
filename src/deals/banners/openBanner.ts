import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';

/** Target of a banner: a product, a named list or any other screen. */
export interface BannerTarget {
  itemId?: string;
  screen?: string;
  /** Name of the list, for `CertainItemScreen`. */
  screenName?: string;
  [member: string]: unknown;
}

interface BannerTargetParams {
  /** Name of the banner's place in the event log. */
  location: string;
  /** Passed to the product page. */
  isFrom: string;
  /** By default the same as `isFrom`. */
  enteringComponent?: string;
  /** Prefix of the screen's name in the event log. Not used for `CertainItemScreen`. */
  prefix?: string;
}

/** Opens the target of a banner, and records the tap in the event log. */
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
