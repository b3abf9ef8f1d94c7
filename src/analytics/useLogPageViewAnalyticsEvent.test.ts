import { createNavigationContainerRef } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { appStateInTest } from '../platform/appStateInTest';
import { ItemStore } from '../stores/ItemStore';
import { AnalyticsCore } from './AnalyticsCore';
import { AppSessionCore } from './AppSessionCore';
import { useLogPageViewAnalyticsEvent } from './useLogPageViewAnalyticsEvent';

const changeAppState = appStateInTest();

function start() {
  const core = new AnalyticsCore(new AppSessionCore());
  const logEvent = jest.spyOn(core, 'logEvent').mockResolvedValue();
  const container = createNavigationContainerRef();
  const getCurrentRoute = jest.spyOn(container, 'getCurrentRoute');
  jest.spyOn(container, 'isReady').mockReturnValue(true);
  const { result } = renderHook(() => useLogPageViewAnalyticsEvent(core, container));
  return {
    logEvent,
    goTo: (key: string, params?: object) => {
      getCurrentRoute.mockReturnValue({ key, name: key.split('-')[0]!, params } as never);
      result.current();
    },
    seen: () => logEvent.mock.calls.map(([, { route }]) => route.key),
  };
}

test('logs a page view for each newly focused screen except splash screens', () => {
  const { goTo, seen } = start();
  for (const key of ['SplashScreen-1', 'Home-1', 'Home-1', 'Cart-1', 'Cart-2', 'Home-1']) goTo(key);
  expect(seen()).toEqual(['Home-1', 'Cart-1', 'Cart-2', 'Home-1']);
});

test('logs a page view of the focused screen on resume', () => {
  const { goTo, seen } = start();
  goTo('Home-1');
  act(() => changeAppState('active'));
  expect(seen()).toEqual(['Home-1']);
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  expect(seen()).toEqual(['Home-1', 'Home-1']);
});

test('removes personal data from the logged screen params', () => {
  const { goTo, logEvent } = start();
  const order = { _id: 'order', addressInfo: { address: '서울' } };
  const endless: Record<string, unknown> = {};
  endless.itself = endless;
  const loggedParams = {
    adId: '7',
    itemIds: ['A'],
    timer: 3,
    journeyBlock: null,
    data: { reward: 'g' },
  };
  const rows: [screen: string, given: object, told: object][] = [
    [
      'GrovioAdPurchaseScreen',
      { ...loggedParams, previous_screen_name: 'GrovioMain' },
      loggedParams,
    ],
    [
      'LoginDetailInfoInputScreen',
      {
        origin: 'myInfo',
        phoneNumber: '01012345678',
        userName: '김주미',
        inviteInfo: { checkInInvitorName: '이웃' },
        dynamicLinkParams: { shareType: 'itemShare', zumivoInvitorId: 'neighbour' },
        onClose: () => {},
      },
      { origin: 'myInfo', dynamicLinkParams: { shareType: 'itemShare' } },
    ],
    [
      'WebScreen',
      { eventPageMapping: { eventPageName: 'day', redirectUrl: 'https://a.example/b/?token=c' } },
      { eventPageMapping: { eventPageName: 'day', redirectUrl: 'https://a.example/b/' } },
    ],
    [
      'WebviewScreen',
      { url: '/deals?phone=010#top', title: '딜?', name: '김주미' },
      { url: '/deals', title: '딜?' },
    ],
    ['PemziScreen', { params: { name: '김주미', code: 'a' } }, { params: { code: 'a' } }],
    [
      'MediumCategoryTabNavigator',
      { smallCategories: [{ name: '사과' }] },
      { smallCategories: [{ name: '사과' }] },
    ],
    ['OrderDetailScreen', { orderId: 'order', item: order }, { orderId: 'order' }],
    ['EndOrderScreen', { orderState: 'paid', currentOrders: [order] }, { orderState: 'paid' }],
    [
      'OrderMain',
      { itemInfo: { itemId: 'A', invitorId: 'neighbour', groviokey: 'key' } },
      { itemInfo: { itemId: 'A' } },
    ],
    [
      'WriteReviewScreen',
      {
        _id: 'order',
        itemInfo: { itemId: 'A', teamDealInfo: { addressInfo: { frontDoorPassword: '1234' } } },
      },
      { _id: 'order', itemInfo: { itemId: 'A' } },
    ],
    [
      'Drama',
      {
        shareType: 'drama',
        zumivoUserId: 'neighbour',
        targetUserId: 'neighbour',
        to: '010-1234-5678',
        from: 'jumi@mail.example',
        prop: '{"userName":"김주미"}',
        next: 'deals?code=c',
        after: encodeURIComponent('https://a.example/?code=c'),
        since: new Date(0),
      },
      {
        shareType: 'drama',
        next: 'deals',
        after: encodeURIComponent('https://a.example/'),
        since: '1970-01-01T00:00:00.000Z',
      },
    ],
    ['WebScreen', { params: endless }, {}],
  ];
  for (const [screen, params] of rows) goTo(`${screen}-1`, params);
  expect(logEvent.mock.calls.map(([{ payload }]) => payload)).toEqual(
    rows.map(([, , payload]) => payload),
  );
});

test('the page view of a product contains its id and recommendation data, not the whole product', () => {
  const { goTo, logEvent } = start();
  ItemStore.setJourneyBlock('home');
  const itemInfo = { itemId: 'A', recoMeta: { r: 1 }, itemTitle: '사과' };
  const params = { itemInfo, previous_screen_name: 'Home', onClose: () => {} };
  goTo('ProductDetailScreen-1', params);
  goTo('ProductDetailScreen-2', { itemId: 'B', itemInfo: { ...itemInfo, newRecoMeta: 'new' } });
  expect(logEvent.mock.calls).toEqual([
    [
      {
        type: 'pageview',
        payload: { itemId: 'A', recoMeta: { r: 1 }, newRecoMeta: null, journeyBlock: 'home' },
      },
      { route: expect.objectContaining({ params: { previous_screen_name: 'Home' } }) },
    ],
    [
      {
        type: 'pageview',
        payload: { itemId: 'B', recoMeta: null, newRecoMeta: 'new', journeyBlock: 'home' },
      },
      expect.anything(),
    ],
  ]);
});
