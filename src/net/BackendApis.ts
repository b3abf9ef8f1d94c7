import { account } from './endpoints/account';
import { banners } from './endpoints/banners';
import { coupons } from './endpoints/coupons';
import { deals } from './endpoints/deals';
import { friends } from './endpoints/friends';
import { items } from './endpoints/items';
import { notifications } from './endpoints/notifications';
import { orders } from './endpoints/orders';
import { recommendations } from './endpoints/recommendations';
import { support } from './endpoints/support';
import { teamDeals } from './endpoints/teamDeals';
import { usageLogs } from './endpoints/usageLogs';
import { service } from './service';

const { post } = service('backendUrl');

/**
 * Everything the application asks Vesma's backends over REST, a method a request. Most give the parsed body, whatever
 * the HTTP status, and nothing when the request failed: a caller tests `status` of the body.
 */
export const BackendApis = {
  ...account,
  ...banners,
  ...coupons,
  ...deals,
  ...friends,
  ...items,
  ...notifications,
  ...orders,
  ...recommendations,
  ...support,
  ...teamDeals,
  ...usageLogs,

  /** The versions that the backend has accepted last. */
  lastDeviceVersion: { appVersion: null, codePushVersion: null } as {
    appVersion: string | null;
    codePushVersion: string | null;
  },
  /** Reports the installed versions, once for each pair. */
  async postUserAppVersion(appVersion: string | null, codePushVersion: string | null) {
    const last = BackendApis.lastDeviceVersion;
    if (appVersion === last.appVersion && codePushVersion === last.codePushVersion)
      return undefined;
    const answer = await post('/users/app-versions', { appVersion, codePushVersion });
    if (answer?.status === 200) BackendApis.lastDeviceVersion = { appVersion, codePushVersion };
    return answer;
  },
};
