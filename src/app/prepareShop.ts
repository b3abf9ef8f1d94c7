import type { HouseAd } from '../ads/houseAds';
import { prepareHome } from '../home/prepareHome';
import { safeTimeOut } from '../platform/safeTimeOut';
import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { forgetAnswers } from '../stores/forgetFormerUser';
import { UserStore } from '../stores/UserStore';
import { askSplashAd } from './splashAd';

async function askFor(userId: string): Promise<HouseAd | undefined> {
  const home = prepareHome(userId);
  const ad = askSplashAd(userId);
  const answers = Promise.all([
    ad.catch(() => undefined),
    home,
    loadVariloGateway('home-webview', userId),
  ]);
  // The home can fill itself, and neither an ad nor a new kind of tab is worth more of the buyer's time.
  const [splashAd] = (await safeTimeOut(answers)) ?? [];
  // A phone sends few requests at a time, and these answers keep nobody waiting yet.
  loadVariloGateway('my-info-webview', userId);
  loadVariloGateway('cart-phase-one', userId);
  return splashAd;
}

let ahead: { userId: string; ad: Promise<HouseAd | undefined> } | undefined;

/** Asks while the user's record is still on its way. Only that tells whether this is the user. */
export function prepareShopAhead(userId: string | null) {
  // Whose session has ended in the open shop goes on there as a guest.
  if (!userId || UserStore.userInfo._id) return;
  // The former user's, or those of a start that failed.
  if (ahead) forgetAnswers();
  ahead = { userId, ad: askFor(userId) };
}

/**
 * Gets what the shop needs to open in one go, with products, unless that is already on its way. Answers with the ad for
 * the splash screen, if there is one.
 */
export function prepareShop(): Promise<HouseAd | undefined> {
  const { _id } = UserStore.userInfo;
  const asked = ahead;
  ahead = undefined;
  if (asked?.userId === _id) return asked.ad;
  if (asked) forgetAnswers();
  return askFor(_id);
}
