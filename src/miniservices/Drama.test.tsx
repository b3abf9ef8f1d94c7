import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { UserStore } from '../stores/UserStore';
import { Drama } from './Drama';
import { openService } from './serviceInTest';

test('passes no custom data to the ad if `dramaData` is empty', async () => {
  const showAd = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  const data = { adType: 'rewarded', placement: 'EGG', dramaData: '{}' };
  await openService('Drama', Drama).sendMessage({ type: 'showAppLovinAd', data });
  expect(showAd.mock.calls).toEqual([['rewarded', 'EGG', undefined]]);
});

test('sends the page the params of the current route, not those of an earlier link', async () => {
  UserStore.setUserIsFrom({ shareType: 'long ago' });
  const page = openService('Drama', Drama, { isFrom: 'grovio', episode: 3, didLogin: true });
  await page.sendMessage({ type: 'ready' });
  expect(page.receivedMessages[0]).toMatchObject({
    data: { didLogin: true, routeParams: { isFrom: 'grovio', episode: 3 } },
  });
  expect(JSON.stringify(page.receivedMessages[0])).not.toContain('long ago');
});

test("opens the episode from the event's URL", () => {
  const eventPageMapping = { redirectUrl: 'https://elsewhere.example/?episode=3' };
  const { uri } = openService('Drama', Drama, { eventPageMapping });
  expect(uri).toMatch(`${AppConfig.dramaUrl}/?`);
  expect(uri).toContain('episode=3');
});
