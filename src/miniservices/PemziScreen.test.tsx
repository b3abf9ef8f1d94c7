/*
 * Drives the pedometer screen through page messages and store changes, and reads the answers from
 * `page.receivedMessages`. The entries are in the order of sending, so a test can look at the last
 * one after an action. The permission mocks stand in for the user's answer, and the captured step
 * listener stands in for the sensor.
 */
import { act, screen } from '@testing-library/react-native';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { checkPermission, requestPermission } from '../platform/permissions';
import { shareText } from '../platform/shareSheet';
import { onStepCount } from '../platform/stepCounter';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { PemziScreen } from './PemziScreen';
import { openService } from './serviceInTest';

// Jest hoists this call above the imports, so the screen gets the fake counter. `onStepCount` has
// to return an object with `remove`, so that its caller can unsubscribe.
jest.mock('../platform/stepCounter', () => ({
  stepCounter: { start: jest.fn(), stop: jest.fn() },
  onStepCount: jest.fn(() => ({ remove: () => {} })),
}));

test("counts steps only with the user's permission", async () => {
  const page = openService('PemziScreen', PemziScreen);
  // Lets the pending promises of the start settle, because the setting turns on only after them.
  await act(async () => {});
  expect(UserStore.userInfo.pushNotificationSetting?.pemziIsRunning).toBe(true);
  // Takes the first argument of the first call, which is the listener that the app registered.
  // Calling it simulates a step event.
  const [[onStep]] = jest.mocked(onStepCount).mock.calls as never as [[(e: object) => void]];
  act(() => onStep({ count: 7 }));
  expect(page.receivedMessages.at(-1)).toMatchObject({ type: 'steps', steps: 7 });

  jest.mocked(requestPermission).mockResolvedValue('denied');
  jest.mocked(checkPermission).mockResolvedValue('denied');
  // Empties the same array that `page` fills. Otherwise the `steps` message from above would still
  // be there and fail the check below.
  page.receivedMessages.length = 0;
  await page.sendMessage('startPemzi');
  await page.sendMessage('androidNotiPermission');
  expect(page.types()).not.toContain('steps');
  expect(page.types()).toContain('notiPermissionDenied');
});

test.each([
  ['granted', 'physicalPermissionAgree'],
  ['denied', 'physicalPermissionNotGranted'],
] as const)('tells the page that the permission was %s', async (permission, expectedType) => {
  jest.mocked(checkPermission).mockResolvedValue(permission);
  jest.mocked(requestPermission).mockResolvedValue(permission);
  const page = openService('PemziScreen', PemziScreen);
  await page.sendMessage({ type: 'androidPhysicalPermission' });
  expect(page.types()).toContain(expectedType);
});

test('tells the page when the number of orders changes', async () => {
  const page = openService('PemziScreen', PemziScreen);
  act(() => OrderStore.setUserOrderData([{}, {}] as never));
  // The page gets the number of orders, not the orders: two entries in the store become
  // `orderList: 2`.
  expect(page.receivedMessages.at(-1)).toEqual({ type: 'orderList', orderList: 2 });
});

test('notifies the page when its link was shared', async () => {
  const page = openService('PemziScreen', PemziScreen);
  await page.sendMessage({ type: 'share', data: { shareType: 'a' } });
  expect(shareText).toHaveBeenCalledTimes(1);
  expect(page.types()).toContain('shareLoaded');
});

test('uses the default ad placement if the page names none', async () => {
  const showAd = jest.spyOn(AppLovinAdManager, 'showAd').mockResolvedValue();
  await openService('PemziScreen', PemziScreen).sendMessage({
    type: 'showAppLovinAd',
    data: { adType: 'rewarded' },
  });
  // The message has no `placement`, so the second argument must be the fallback.
  expect(showAd.mock.calls).toEqual([['rewarded', 'TOVKA']]);
});

test('sends stored link params to the web page only once', async () => {
  // Opens a new screen on each call and returns the route params that its `initWeb` message
  // carried.
  const routeParams = async () => {
    const page = openService('PemziScreen', PemziScreen, {
      params: { shareType: 'of this visit' },
    });
    await page.sendMessage({ type: 'ready' });
    const initMessage = page.receivedMessages.find(({ type }) => type === 'initWeb')!;
    return (initMessage.data as { routeParams: object }).routeParams;
  };
  // Stored params win over those of the route, but are used up by the first `ready`. The first
  // call therefore returns the stored ones, and the second returns the params of its own visit.
  UserStore.setUserIsFrom({ shareType: 'before the sign-up' });
  expect(await routeParams()).toEqual({ shareType: 'before the sign-up' });
  // Removes the first screen, so that the second call mounts a new one instead of adding to it.
  screen.unmount();
  expect(await routeParams()).toEqual({ shareType: 'of this visit' });
});
