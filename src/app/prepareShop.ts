import { safeTimeOut } from '../net/safeTimeOut';
import { reportFailure } from '../platform/crashReporter';
import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { preloadScreen } from './screenOf';
import { askSplashAd } from './splashAd';

/** Neither an ad nor the choice between two versions of a tab is worth more of the buyer's time. */
const patienceMs = 3000;

/** Its code comes while the user is still being asked for. */
const homePreparation = import('../home/prepareHome');
homePreparation.catch(reportFailure);

/**
 * Gets what the shop needs to open in one go while the catalogue is still on its way. Answers with the ad for the
 * splash screen, if there is one.
 */
export async function prepareShop(userId: string) {
  homePreparation.then(({ prepareHome }) => prepareHome()).catch(reportFailure);
  const steps = Promise.all([
    askSplashAd(userId),
    loadVariloGateway('home-webview'),
    loadVariloGateway('my-info-webview'),
    preloadScreen('MainALargeCategoryTabNavigator'),
  ]);
  const [ad] = (await safeTimeOut(steps, patienceMs)) ?? [];
  return ad;
}
