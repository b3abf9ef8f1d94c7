import type { HouseAd } from '../ads/houseAds';
import { preloadFirstFeed } from '../home/firstFeed';
import { prepareHome } from '../home/prepareHome';
import { safeTimeOut } from '../platform/safeTimeOut';
import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { forgetAnswers } from '../stores/forgetFormerUser';
import { UserStore } from '../stores/UserStore';
import { askSplashAd } from './splashAd';

const askFor = (userId: string) =>
  Promise.all([preloadFirstFeed(), safeTimeOut(askSplashAd(userId))]);

let ahead: { userId: string; answers: ReturnType<typeof askFor> } | undefined;

/** What was asked ahead for this user, and nothing of what was for another. */
function takeAhead(userId: string | null) {
  const asked = ahead;
  ahead = undefined;
  if (!asked || asked.userId === userId) return asked?.answers;
  forgetAnswers();
  return undefined;
}

/** Asks while the user's record is still on its way. Only that tells whether this is the user. */
export function prepareShopAhead(userId: string | null) {
  // Whose session has ended in the open shop goes on there as a guest.
  if (UserStore.userId) return;
  takeAhead(userId);
  if (!userId) return;
  ahead = { userId, answers: askFor(userId) };
  prepareHome(userId);
}

/**
 * Gets what the shop needs to open in one go, with products, unless that is already on its way. Answers with the ad for
 * the splash screen, if there is one.
 */
export async function prepareShop(): Promise<HouseAd | undefined> {
  const { userId } = UserStore;
  const answers = takeAhead(userId) ?? askFor(userId);
  // A slow server may have answered nothing of this before the record: it is asked again.
  const home = prepareHome(userId);
  // The home can fill itself, and neither an ad nor a new kind of tab is worth more of the buyer's time.
  const [, splashAd] = (await safeTimeOut(home.then(() => answers))) ?? [];
  // A phone sends few requests at a time, and these answers keep nobody waiting yet.
  loadVariloGateway('my-info-webview');
  loadVariloGateway('cart-phase-one');
  return splashAd;
}
