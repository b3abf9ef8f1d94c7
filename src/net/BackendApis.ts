import { account } from './endpoints/account';
import { ads } from './endpoints/ads';
import { banners } from './endpoints/banners';
import { checkIn } from './endpoints/checkIn';
import { claims } from './endpoints/claims';
import { contents } from './endpoints/contents';
import { coupons } from './endpoints/coupons';
import { deals } from './endpoints/deals';
import { farm } from './endpoints/farm';
import { friends } from './endpoints/friends';
import { items } from './endpoints/items';
import { miniServices } from './endpoints/miniServices';
import { notifications } from './endpoints/notifications';
import { orders } from './endpoints/orders';
import { payments } from './endpoints/payments';
import { permanentMarks } from './endpoints/permanentMarks';
import { recommendations } from './endpoints/recommendations';
import { reviews } from './endpoints/reviews';
import { search } from './endpoints/search';
import { sellers } from './endpoints/sellers';
import { support } from './endpoints/support';
import { teamDeals } from './endpoints/teamDeals';
import { unusedEndpoints } from './endpoints/unusedEndpoints';
import { usageLogs } from './endpoints/usageLogs';
import { viralEvents } from './endpoints/viralEvents';
import { wallet } from './endpoints/wallet';
import { createServiceClient } from './service';

const { post } = createServiceClient('backendUrl');

/**
 * The REST endpoints. Add new endpoints to the matching file in `endpoints`. Most methods don't throw after an error.
 * Check the result's `status`, or call `unwrap`.
 */
export const BackendApis = {
  ...account,
  ...ads,
  ...banners,
  ...checkIn,
  ...claims,
  ...contents,
  ...coupons,
  ...deals,
  ...farm,
  ...friends,
  ...items,
  ...permanentMarks,
  ...miniServices,
  ...notifications,
  ...orders,
  ...payments,
  ...recommendations,
  ...reviews,
  ...search,
  ...sellers,
  ...support,
  ...teamDeals,
  ...unusedEndpoints,
  ...usageLogs,
  ...viralEvents,
  ...wallet,

  lastDeviceVersion: { appVersion: null, codePushVersion: null } as {
    appVersion: string | null;
    codePushVersion: string | null;
  },
  /** Reports the app's versions, unless the backend has already accepted the same versions. */
  async postUserAppVersion(appVersion: string | null, codePushVersion: string | null) {
    const lastReported = BackendApis.lastDeviceVersion;
    if (appVersion === lastReported.appVersion && codePushVersion === lastReported.codePushVersion)
      return undefined;
    const response = await post('/users/app-versions', { appVersion, codePushVersion });
    if (response?.status === 200) BackendApis.lastDeviceVersion = { appVersion, codePushVersion };
    return response;
  },
};
