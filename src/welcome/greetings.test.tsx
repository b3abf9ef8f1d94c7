import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { FirstPurchaseModal } from './FirstPurchaseModal';
import { NonSignUpOnboardingScreen } from './NonSignUpOnboardingScreen';
import { WelcomeCouponModal } from './WelcomeCouponModal';

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
const member = { _id: 'me', userName: '김주미', needsLogin: false, isPayedUser: false };
const advanceTime = (ms: number) => act(async () => jest.advanceTimersByTimeAsync(ms));

describe('a popup on the home screen', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    ['offers', "hasn't bought anything by the second day", true, {}],
    ["doesn't offer", 'registered today', false, { registeredAt: daysAgo(0.5) }],
    ["doesn't offer", 'registered a week ago', false, { registeredAt: daysAgo(7) }],
    ["doesn't offer", 'has bought something', false, { isPayedUser: true }],
    [
      "doesn't offer",
      'has already opened the offer',
      false,
      { permanentMarks: { FirstConversionNudge_activeStep: 16 } },
    ],
    ["doesn't offer", 'is a guest', false, { needsLogin: true }],
  ])('%s first-purchase prices to a user who %s', async (_verb, _label, isNudgeShown, more) => {
    UserStore.changeUserInfo({ ...member, registeredAt: daysAgo(2), ...more });
    UserStore.setCurrentScreenName('추천');
    await openScreen({ Home: () => <FirstPurchaseModal /> });
    await advanceTime(2000);
    expect(screen.queryAllByText('할인 받기 →')).toHaveLength(isNudgeShown ? 1 : 0);
  });

  test('announces a new coupon', async () => {
    const setting = { showMarketingResult: true, receivingAdsNotification: true };
    UserStore.changeUserInfo({ ...member, pushNotificationSetting: setting });
    MainStackStore.setShowWelcomeCouponModal(true);
    await openScreen({ Home: () => <WelcomeCouponModal areTabsFocused />, CouponListScreen: null });
    await advanceTime(2000);
    screen.getByText('김주미님께 깜짝 쿠폰 도착!');
    fireEvent.press(screen.getByText('쿠폰 확인하기 →'));
    await advanceTime(1000);
    expect(navigationRef.getCurrentRoute()?.name).toBe('CouponListScreen');
    expect(MainStackStore.showWelcomeCouponModal).toBe(false);
    expect(UserStore.userInfo.pushNotificationSetting?.showMarketingResult).toBe(false);
  });
});

test.each([
  ['회원 되고 무료 농장 시작하기', 'the sign-up offer for a guest', true, 'Screen'],
  ['무료 농장 시작하기', 'the farming game for a member', false, 'GrovioMain'],
])('"%s" opens %s', async (text, _label, needsLogin, name) => {
  UserStore.changeUserInfo({ ...member, needsLogin });
  await openScreen({ Screen: NonSignUpOnboardingScreen, GrovioMain: null });
  await press(text);
  expect(navigationRef.getCurrentRoute()?.name).toBe(name);
  if (needsLogin) await screen.findByText(/카카오로/);
});
