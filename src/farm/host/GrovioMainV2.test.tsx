import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { AppConfig } from '../../config/AppConfig';
import { AuthStore } from '../../stores/AuthStore';
import { showHostInTest } from '../../webview/showHostInTest';
import { GrovioMainV2 } from './GrovioMainV2';

test('the page hears by the events of the bridge that an ad has earned its reward', async () => {
  AuthStore.setToken('secret');
  const initialize = jest.spyOn(AppLovinAdManager, 'initialize').mockResolvedValue();
  const page = showHostInTest('GrovioMain', GrovioMainV2, {});
  page.goTo(AppConfig.grovioV2FrontUrl);
  await page.say({ type: 'ready' });
  const [adPage] = initialize.mock.calls[0]!;
  page.heard.length = 0;

  adPage.tell({ type: 'notifyAdReward', placement: 'water' });
  adPage.tell({ type: 'applovinFailed', adType: 'rewarded' });
  expect(page.heard).toEqual([
    { type: 'appBridge.event', event: 'notifyAdReward', payload: { placement: 'water' } },
    { type: 'notifyAdReward', placement: 'water' },
    { type: 'applovinFailed', adType: 'rewarded' },
  ]);
});
