/*
 * Opens `LoginScreen` as the `MainBMyInfoScreen` route and drives it through its visible button
 * texts. The sign-in calls, the opening of outside links and the dialogs are replaced with mocks,
 * while `UserStore` and the navigation are real. So each test can check what a press leads to: the
 * arguments of a mock, the current route or the flags in the store.
 */
import { screen } from '@testing-library/react-native';
import { reaction } from 'mobx';
import { AppConfig } from '../config/AppConfig';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { alert } from '../platform/dialogs';
import * as kakao from '../platform/kakao';
import * as links from '../platform/links';
import { press } from '../platform/pressInTest';
import { getAbandonedKakaoSignInCount } from '../stores/sync/resume';
import { UserStore } from '../stores/UserStore';
import { KakaoLoginFlow } from './KakaoLoginFlow';
import { LoginScreen } from './LoginScreen';

jest.mock('../platform/dialogs');

const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue();
/**
 * Targets of `navigate`, registered without a component because the tests look only at the name
 * and params of the route.
 */
const otherScreens = { Settings: null, LoginPhoneAndAuthScreen: null };
const open = (params?: object) =>
  openScreen({ MainBMyInfoScreen: LoginScreen, ...otherScreens }, 'MainBMyInfoScreen', params);

const fromFarm = { zumivoInvitorId: 'friend', shareType: 'GrovioGganbuInvite', itemType: 'apple' };
const gift = { origin: 'getSendMoney', info: { _id: 'gift' } };
// Each row holds the params of the screen, the params that phone sign-in must receive, and the
// arguments that Kakao sign-in must receive after the account. The farm link differs between the
// two: phone sign-in gets the origin "grovioShareLink", but Kakao sign-in keeps "myInfo" and gets
// the link data as a further argument.
test.each([
  ['myInfo as the default origin', {}, { origin: 'myInfo' }, ['myInfo']],
  ['the origin "getSendMoney"', gift, gift, ['getSendMoney']],
  ['the origin "giftcard"', { origin: 'giftcard' }, { origin: 'giftcard' }, ['giftcard']],
  [
    'the params of a link to a friend’s farm',
    { isFromGrovioLink: true, ...fromFarm },
    { origin: 'grovioShareLink', ...fromFarm },
    ['myInfo', expect.objectContaining(fromFarm)],
  ],
])('passes %s on to both sign-in methods', async (_label, params, byPhone, byKakao) => {
  jest.spyOn(kakao, 'signInWithKakao').mockResolvedValue({ accessToken: 'kakao' });
  const pressKakaoLogin = jest
    .spyOn(KakaoLoginFlow, 'pressKakaoLogin')
    .mockResolvedValue(undefined);
  await open(params);
  await press('카카오로 3초만에 시작하기');
  // Skips the first argument and compares the account plus as many arguments as the row lists. One
  // entry in `byKakao` gives slice(1, 3), two give slice(1, 4).
  expect(pressKakaoLogin.mock.lastCall!.slice(1, 2 + byKakao.length)).toEqual([
    { accessToken: 'kakao' },
    ...byKakao,
  ]);
  await press('휴대폰 번호로 계속하기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'LoginPhoneAndAuthScreen',
    params: { loginMethod: 'normal-app', ...byPhone },
  });
});

test('the Kakao button works again after the user has returned without signing in', async () => {
  // `undefined` instead of an account stands for a user who came back without signing in.
  const pressKakaoLogin = jest.spyOn(kakao, 'signInWithKakao').mockResolvedValue(undefined);
  const backgroundFlags: boolean[] = [];
  // A reaction does not run at the start, only when the count changes. It records the background
  // flag at that very moment, so the two `false` entries below prove one change per attempt, with
  // the flag already cleared each time.
  const stop = reaction(getAbandonedKakaoSignInCount, () =>
    backgroundFlags.push(UserStore.isBackgroundForNecessaryUtils),
  );
  await open();
  for (let times = 1; times <= 2; times++) {
    await press('카카오로 3초만에 시작하기');
    expect(pressKakaoLogin).toHaveBeenCalledTimes(times);
  }
  stop();
  expect(backgroundFlags).toEqual([false, false]);
  expect(alert).not.toHaveBeenCalled();
});

test('opens the company information, and the chat with customer service', async () => {
  await open();
  await press('고객센터');
  expect(openOutside).toHaveBeenCalledWith(AppConfig.kakaoCsUrl);
  // Only the next press fails. The alert that follows must then offer the phone number as another
  // way to get help.
  openOutside.mockRejectedValueOnce(new Error('no KakaoTalk'));
  await press('고객센터');
  expect(jest.mocked(alert).mock.lastCall![1]).toContain(AppConfig.supportPhoneNumber);
  await press('사업자 정보');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Settings');
});

test('shows the advertisement only to users in the test group', async () => {
  UserStore.setUserId('guest');
  const openWithRatio = async (abRatio: number[]) => {
    UserStore.setToggles([{ loginAdButton1028: true, testName: 'loginAdButton', abRatio }]);
    await open();
  };
  // With [100] the guest falls into the first group, which has no advertisement. With [0, 100] the
  // same guest falls into the second group, which has it.
  await openWithRatio([100]);
  expect(screen.queryByText('휴대폰 간편 로그인')).toBeNull();
  screen.unmount();
  await openWithRatio([0, 100]);
  await press('휴대폰 간편 로그인');
  expect(openOutside).toHaveBeenCalledWith(AppConfig.partnerSignUpUrl);
});

test('shows the image of the drama that the guest was watching', async () => {
  await open({ origin: 'Drama', loginImage: 'https://pictures.example/drama.png' });
  screen.getByLabelText('로그인하고 드라마를 이어 보세요');
  // Searches the whole rendered tree, so the check does not depend on which component or prop
  // carries the URL.
  expect(JSON.stringify(screen.toJSON())).toContain('https://pictures.example/drama.png');
});
