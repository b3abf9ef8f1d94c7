import { AppConfig } from '../../config/AppConfig';
import type { ImageBanner } from '../../net/endpoints/banners';
import type { UserInfo } from '../../net/records/UserInfo';
import { safeCodepushVersionCompare } from '../../text/safeCodepushVersionCompare';

export interface ImageRBSheet extends ImageBanner {
  banner?: string;
  itemId?: string;
  screen?: string;
  screenName?: string;
  /** Whether the banner is for guests only. */
  needsLogin?: boolean;
  testGroup?: { testName: string; groupName: string };
  /** The lowest version of the app that can show the banner. */
  codePushVersion?: string;
  vectorWeight?: number;
}

const minTimeDealVersion = '1.2.19';

function canShow({ screen, codePushVersion }: ImageRBSheet) {
  const appVersion = AppConfig.codePushVersion;
  if (safeCodepushVersionCompare(codePushVersion ?? '1.1.98', appVersion) > 0) return false;
  return (
    screen !== 'TimeDealScreen' ||
    (safeCodepushVersionCompare(appVersion, minTimeDealVersion) >= 0 &&
      safeCodepushVersionCompare(codePushVersion ?? minTimeDealVersion, minTimeDealVersion) >= 0)
  );
}

export function chooseBanners(
  banners: readonly ImageRBSheet[],
  { needsLogin, testGroup }: Pick<UserInfo, 'needsLogin' | 'testGroup'>,
): ImageRBSheet[] {
  const showableBanners = banners.filter(canShow);
  const groups = Object.entries(testGroup || {});
  const selectedBanners = new Set([
    ...showableBanners.filter((banner) => needsLogin && banner.needsLogin),
    ...groups.flatMap(([testName, groupName]) =>
      showableBanners.filter(
        (banner) =>
          !banner.needsLogin &&
          banner.testGroup?.testName === testName &&
          banner.testGroup.groupName === groupName,
      ),
    ),
    ...showableBanners.filter((banner) => !banner.needsLogin && !banner.testGroup),
  ]);
  return [...selectedBanners].sort((a, b) => (b.vectorWeight ?? 0) - (a.vectorWeight ?? 0));
}
