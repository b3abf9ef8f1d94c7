import { act, screen } from '@testing-library/react-native';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { AppConfig } from '../../config/AppConfig';
import { appBridge } from '../../hosts/appBridge/appBridge';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { renderHostInTest } from '../../webview/renderHostInTest';
import { GrovioMainV2 } from './GrovioMainV2';

test('tells the page through `appBridge` when an ad has earned a reward', async () => {
  AuthStore.setToken('secret');
  const follow = jest.spyOn(AppLovinAdManager, 'addListener');
  const page = renderHostInTest('GrovioMain', GrovioMainV2, {});
  page.goTo(AppConfig.grovioV2FrontUrl);
  await page.sendMessage({ type: 'ready' });
  page.messages.length = 0;

  follow.mock.calls[0]![0].send({ type: 'notifyAdReward', placement: 'water' });
  const payload = { placement: 'water' };
  expect(page.messages).toEqual([{ type: 'appBridge.event', event: 'notifyAdReward', payload }]);
});

test("purchases after the game is closed don't contain the game's payload", () => {
  renderHostInTest('GrovioMain', GrovioMainV2, {});
  act(() => appBridge.setOrderPayload({ missionId: 'm' }));
  expect(ItemStore.itemPayload).toEqual({ missionId: 'm' });
  screen.unmount();
  expect([ItemStore.itemPayload, appBridge.orderPayload]).toEqual([null, null]);
});

test('sends the page the route params and the viewed ads, and forwards the back key', async () => {
  AuthStore.setToken('secret');
  ItemStore.setCPMExposedItemIdList(['seen']);
  const page = renderHostInTest('GrovioMain', GrovioMainV2, { zumivoInvitorId: 'friend' });
  page.goTo(AppConfig.grovioV2FrontUrl);
  await page.sendMessage({ type: 'ready' });
  await page.sendMessage({ type: 'appBridge.read' });
  expect(page.messages.at(-1)).toMatchObject({
    values: { screenRouteParams: { zumivoInvitorId: 'friend' }, sessionId: 'session' },
  });
  await page.sendMessage({
    type: 'appBridge.call',
    id: 1,
    name: 'setIsReadyWebView',
    args: [true],
  });
  expect(page.messages).toContainEqual({
    type: 'appBridge.event',
    event: 'requestCPMExposedItems',
    payload: ['seen'],
  });
  expect(page.messages).toContainEqual(
    expect.objectContaining({
      event: 'appLovinRewardAdReady',
      payload: { isReadyAd: expect.any(Boolean) },
    }),
  );
  page.pressBack();
  expect(page.messages.at(-1)).toMatchObject({ event: 'backPress' });
  expect(page.screens()).toHaveLength(3);
});
