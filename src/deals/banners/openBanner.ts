/*
 * Opens whatever a banner points at, then records the press under the caller's `location`. An item
 * id wins over a screen, `CertainItemScreen` gets its `screenName`, and other screens open without
 * params. A banner with neither field does nothing and logs nothing.
 */
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';

export interface BannerTarget {
  itemId?: string;
  screen?: string;
  screenName?: string;
  [member: string]: unknown;
}

interface BannerTargetParams {
  location: string;
  isFrom: string;
  enteringComponent?: string;
  prefix?: string;
}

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
    // Only this branch applies `prefix`: `mainShortBanner_` and a screen `Foo` are logged as
    // `mainShortBanner_Foo`.
    record(prefix + screen);
  }
}
