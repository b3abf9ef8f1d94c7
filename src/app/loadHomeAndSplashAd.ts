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

/** Returns the data that was prefetched for this user. Discards another user's data, together with the caches. */
function takePrefetched(userId: string | null) {
  const current = prefetched;
  prefetched = undefined;
  if (!current || current.userId === userId) return current?.data;
  invalidateQueryCaches();
  return undefined;
}

/**
 * Fetches the home screen's data before the user record has loaded. If the record then has another id than `userId`,
 * `loadHomeAndSplashAd` discards the data.
 */
export function prefetchHomeAndSplashAd(userId: string | null) {
  // Prefetches only when the app starts, not when a session expires later.
  if (UserStore.userId) return;
  takePrefetched(userId);
  if (!userId) return;
  prefetched = { userId, data: fetchShopData(userId) };
  preloadHome(userId);
}

/** Loads the data that the home screen shows first. Returns the splash ad. */
export async function loadHomeAndSplashAd(): Promise<HouseAd | undefined> {
  const { userId } = UserStore;
  const data = takePrefetched(userId) ?? fetchShopData(userId);
  // Repeats only those requests of `preloadHome` that have failed or are outdated.
  const homePreload = preloadHome(userId);
  // Waits only briefly, because the home screen can also load its data later.
  const [, splashAd] = (await safeTimeOut(homePreload.then(() => data))) ?? [];
  // Requested last, because these flags aren't needed yet.
  prefetchVariloGateway('my-info-webview');
  prefetchVariloGateway('cart-phase-one');
  return splashAd;
}
