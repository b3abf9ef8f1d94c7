import { act, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import {
  closeEverything,
  followLink,
  followLinks,
  getOpenScreens,
  linkUsageSpy,
  noOpenScreens,
  renderShopInTest,
} from './renderShopInTest';
import { routeDynamicLink } from './routeDynamicLink';

const backend = testBackend();
beforeEach(() => renderShopInTest(backend));

test("links can't open payment screens, pages of other websites or screens with forged params", async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const inJson = (screen: string, params: object) =>
    `shareType=GeneralScreenNavigator&screen=${screen}&params=${encodeURIComponent(JSON.stringify(params))}`;
  const closed = [
    'screen=KakaoPayScreen',
    'screen=Payment',
    'screen=EndOrderScreen&orderState=paid',
    inJson('OrderMain', { itemInfo: {} }),
    'screen=SecondSplashScreen&renderScript=<script>',
    'screen=MainStackNavigator',
    'screen=WebviewScreen&url=https://evil.example/sign-in',
    'screen=WebviewScreen&webviewPrefixType=shop&url=@evil.example',
    'screen=WebviewScreen&url=//evil.example',
    'shareType=PMFWebviewScreen&screenUrl=javascript:alert(1)',
    'shareType=Vimza&screen=WebviewScreen&url=https://evil.example',
    'screen=viral&path=//evil.example',
    'screen=ViralScreen&path=@evil.example',
    inJson('WebScreen', { eventPageMapping: { redirectUrl: 'https://evil.example' } }),
    'screen=constructor',
  ];
  expect(await followLinks(closed)).toEqual(
    Object.fromEntries(closed.map((link) => [link, [1, noOpenScreens]])),
  );

  const stripped = inJson('MainBottomTabNavigator', { state: 'x', animation: 'x', html: '<b>' });
  expect(await followLinks([stripped])).toEqual({ [stripped]: [1, noOpenScreens] });
});

test.each([
  ['a title with forbidden characters', { title: '🎁 오늘만, 정말 이 가격?' }],
  [
    'a title that is too long',
    { title: '서른 글자로는 도저히 다 말할 수 없는 단 하루뿐인 농작물 잔치' },
  ],
  ['an `isFrom` value with forbidden characters', { isFrom: 'push.1225' }],
])('ignores %s in a link, but still opens the screen', async (_label, words) => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const params = encodeURIComponent(JSON.stringify({ dealType: 'winner', ...words }));
  const link = `shareType=GeneralScreenNavigator&screen=GrovioWinnerDealScreen&params=${params}`;
  expect(await followLinks([link])).toEqual({
    [link]: [1, 'GrovioWinnerDealScreen', { dealType: 'winner' }],
  });
});

test("opens a link's screen even if `TermsofService` is open", async () => {
  await act(() => navigationRef.navigate('TermsofService'));
  await followLink('zumivo://appLink/?screen=TimeDealScreen');
  expect(navigationRef.getCurrentRoute()?.name).toBe('TimeDealScreen');
});

test("adds a link's params to `initialDynamicLinkParams`", async () => {
  UserStore.changeUserInfo({ initialDynamicLinkParams: { screen: 'old', cohort: 'c' } });
  await followLink('zumivo://appLink/?screen=TimeDealScreen&zumivoInvitorId=2');
  expect(UserStore.userInfo.initialDynamicLinkParams).toEqual({
    screen: 'TimeDealScreen',
    cohort: 'c',
    zumivoInvitorId: '2',
  });
});

test('opens no links during a payment', async () => {
  for (const current of ['KakaoPayScreen', 'KakaoPayScreenForWebPay', 'PaypleScreen']) {
    UserStore.setRouteNameRef({ current });
    linkUsageSpy.mockClear();
    await followLink('zumivo://appLink/?shareType=itemShare&zumivoItemId=1');
    expect(getOpenScreens()).toBe(noOpenScreens);
    expect(linkUsageSpy).toHaveBeenCalledTimes(1);
  }
  await followLink('zumivo://pay?pg_token=secret');
  expect(getOpenScreens()).toBe(noOpenScreens);
  expect(linkUsageSpy).toHaveBeenCalledTimes(1);
  expect(UserStore.userInfo.initialDynamicLinkParams).not.toHaveProperty('pg_token');

  // `Payment` shows the saved cards. The user isn't paying there, so links can open.
  UserStore.setRouteNameRef({ current: 'Payment' });
  await followLink('zumivo://appLink/?shareType=TimeDealScreen');
  expect(getOpenScreens()).toEqual(['TimeDealScreen', {}]);
  UserStore.setRouteNameRef({ current: '' });
});

test('a link that arrives during a purchase opens after the purchase', async () => {
  await act(closeEverything);
  OrderStore.setIsPaymentInProgress(true);
  const opening = routeDynamicLink('zumivo://appLink/?screen=TimeDealScreen');
  await new Promise(setImmediate);
  expect(getOpenScreens()).toBe(noOpenScreens);
  OrderStore.setIsPaymentInProgress(false);
  await act(() => opening);
  expect(getOpenScreens()).toEqual(['TimeDealScreen', {}]);
});

test.each([
  [
    'opens a short link although the user has gone back meanwhile',
    'back',
    () => mainStack.pop(1),
    ['HeartScreen', {}],
  ],
  [
    'ignores a short link if the user has opened another screen meanwhile',
    'on',
    () => mainStack.push('SearchScreen'),
    ['TimeDealScreen', {}, 'SearchScreen', {}],
  ],
])('%s', async (_label, label, move, screens) => {
  await act(closeEverything);
  await act(() => mainStack.navigate('TimeDealScreen'));
  const body = { link: 'zumivo://appLink/?screen=HeartScreen' };
  await backend.callLocalApi('rules', { path: `/${label}`, body, hold: true });
  const opening = routeDynamicLink(`${AppConfig.shortLinkUrl}/${label}`);
  await backend.waitUntilHeld(`/${label}`);
  await act(move);
  await backend.clearRules();
  await act(() => opening);
  expect(getOpenScreens()).toEqual(screens);
});

test('stores the params of a link and opens `ShortsScreen`', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  await followLink('zumivo://appLink/?shareType=customerJourney&content=shorts&shortsId=7');
  expect(UserStore.shortsDynamicLink).toMatchObject({ shortsId: '7' });
  await waitFor(() => expect(getOpenScreens()).toEqual(['ShortsScreen', {}]));
});

test('closes as many screens as the backend says before opening the next one', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const action = { pop: true, popNumber: 2, action: 'push', screenName: 'FAQScreen' };
  await fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' });
  await backend.callLocalApi('rules', {
    path: '/viralEngines/event-page-mapping',
    body: { status: 200, data: action },
  });
  await act(() => {
    mainStack.navigate('TimeDealScreen');
    mainStack.navigate('HeartScreen');
    mainStack.navigate('SearchScreen');
  });
  await followLink('zumivo://appLink/?shareType=a&pageName=WebScreen');
  expect(getOpenScreens()).toEqual(['TimeDealScreen', {}, 'FAQScreen', {}]);
});
