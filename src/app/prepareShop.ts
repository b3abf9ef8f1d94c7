import type { HouseAd } from '../ads/houseAds';
import { prepareHome } from '../home/prepareHome';
import { safeTimeOut } from '../platform/safeTimeOut';
import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { forgetAnswers } from '../stores/forgetFormerUser';
import { UserStore } from '../stores/UserStore';
import { askSplashAd } from './splashAd';

const askFor = (userId: string) =>
  Promise.all([
    prepareHome(userId),
    loadVariloGateway('home-webview', userId),
    safeTimeOut(askSplashAd(userId)),
  ]);

let ahead: { userId: string; answers: ReturnType<typeof askFor> } | undefined;

/** Asks while the user's record is still on its way. Only that tells whether this is the user. */
export function prepareShopAhead(userId: string | null) {
  // Whose session has ended in the open shop goes on there as a guest.
  if (UserStore.userId) return;
  if (ahead && ahead.userId !== userId) forgetAnswers();
  ahead = userId ? { userId, answers: askFor(userId) } : undefined;
}

/**
 * Gets what the shop needs to open in one go, with products, unless that is already on its way. Answers with the ad for
 * the splash screen, if there is one.
 */
export async function prepareShop(): Promise<HouseAd | undefined> {
  const { userId } = UserStore;
  if (ahead && ahead.userId !== userId) forgetAnswers();
  const answers = ahead?.userId === userId ? ahead.answers : askFor(userId);
  ahead = undefined;
  // The home can fill itself, and neither an ad nor a new kind of tab is worth more of the buyer's time.
  const [, , splashAd] = (await safeTimeOut(answers)) ?? [];
  // A phone sends few requests at a time, and these answers keep nobody waiting yet.
  loadVariloGateway('my-info-webview');
  loadVariloGateway('cart-phase-one');
  return splashAd;
}
