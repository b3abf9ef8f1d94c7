import { prepareHome } from '../home/prepareHome';
import { safeTimeOut } from '../net/safeTimeOut';
import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { askSplashAd } from './splashAd';

/** Neither an ad nor the choice between two versions of a tab is worth more of the buyer's time. */
const patienceMs = 3000;

/**
 * Gets what the shop needs to open in one go while the catalogue is still on its way. Answers with the ad for the
 * splash screen, if there is one.
 */
export async function prepareShop(userId: string) {
  prepareHome();
  const steps = Promise.all([
    askSplashAd(userId),
    loadVariloGateway('home-webview'),
    loadVariloGateway('my-info-webview'),
  ]);
  const [ad] = (await safeTimeOut(steps, patienceMs)) ?? [];
  return ad;
}
