import type { HouseAd } from '../ads/houseAds';
import { preloadHome } from '../home/preloadHome';
import { preloadHomeFeed } from '../home/preloadHomeFeed';
import { safeTimeOut } from '../platform/safeTimeOut';
import { invalidateQueryCaches } from '../stores/clearPreviousUser';
import { prefetchVariloGateway } from '../stores/experiments/useVariloGateway';
import { UserStore } from '../stores/UserStore';
import { loadSplashAd } from './splashAd';

const fetchShopData = (userId: string) =>
  Promise.all([preloadHomeFeed(), safeTimeOut(loadSplashAd(userId))]);

let prefetched: { userId: string; data: ReturnType<typeof fetchShopData> } | undefined;

/** What was asked ahead for this user, and nothing of what was for another. */
function takePrefetched(userId: string | null) {
  const current = prefetched;
  prefetched = undefined;
  if (!current || current.userId === userId) return current?.data;
  invalidateQueryCaches();
  return undefined;
}

/** Asks while the user's record is still on its way. Only that tells whether this is the user. */
export function prefetchShop(userId: string | null) {
  // Whose session has ended in the open shop goes on there as a guest.
  if (UserStore.userId) return;
  takePrefetched(userId);
  if (!userId) return;
  prefetched = { userId, data: fetchShopData(userId) };
  preloadHome(userId);
}

/**
 * Gets what the shop needs to open in one go, with products, unless that is already on its way. Answers with the ad for
 * the splash screen, if there is one.
 */
export async function prepareShop(): Promise<HouseAd | undefined> {
  const { userId } = UserStore;
  const data = takePrefetched(userId) ?? fetchShopData(userId);
  // A slow server may have answered nothing of this before the record: it is asked again.
  const homePreload = preloadHome(userId);
  // The home can fill itself, and neither an ad nor a new kind of tab is worth more of the buyer's time.
  const [, splashAd] = (await safeTimeOut(homePreload.then(() => data))) ?? [];
  // A phone sends few requests at a time, and these answers keep nobody waiting yet.
  prefetchVariloGateway('my-info-webview');
  prefetchVariloGateway('cart-phase-one');
  return splashAd;
}
