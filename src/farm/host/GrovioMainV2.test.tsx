import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { AppConfig } from '../../config/AppConfig';
import { AuthStore } from '../../stores/AuthStore';
import { showHostInTest } from '../../webview/showHostInTest';
import { GrovioMainV2 } from './GrovioMainV2';

test('the page hears by the events of the bridge that an ad has earned its reward', async () => {
  AuthStore.setToken('secret');
  const follow = jest.spyOn(AppLovinAdManager, 'follow');
  const page = showHostInTest('GrovioMain', GrovioMainV2, {});
  page.goTo(AppConfig.grovioV2FrontUrl);
  await page.say({ type: 'ready' });
  page.heard.length = 0;

  follow.mock.calls[0]![0].tell({ type: 'notifyAdReward', placement: 'water' });
  const payload = { placement: 'water' };
  expect(page.heard).toEqual([{ type: 'appBridge.event', event: 'notifyAdReward', payload }]);
});
