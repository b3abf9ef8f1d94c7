import { testBackend } from '../../backend/startTestBackend';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { navigateAfterPhoneSignIn } from './navigateAfterPhoneSignIn';
import { navigateAfterSignUp } from './navigateAfterSignUp';

const backend = testBackend();
const navigate = jest.fn();
const navigation = { navigate } as unknown as AppNavigation;

type Navigate = (origin: string, close: () => void) => Promise<void>;
const signIns = {
  newMember: (origin, close) => navigateAfterSignUp(navigation, close, { origin }, true),
  knownMember: (origin, close) => navigateAfterSignUp(navigation, close, { origin }, false),
  byPhone: (origin, close) => navigateAfterPhoneSignIn(navigation, close, { origin }),
} satisfies Record<string, Navigate>;
/** How many screens close after each sign-in method. */
type Closes = Partial<Record<keyof typeof signIns, number>>;
const closesOne = { newMember: 1, knownMember: 1, byPhone: 1 };

test.each<[origin: string, screen: string, closes: Closes]>([
  ['OrderMain', 'OrderMain', closesOne],
  ['myInfo', 'MainBottomTabNavigator', { ...closesOne, newMember: 2 }],
  ['giftcard', 'MyGiftCardScreen', closesOne],
  ['DailyCheckinQuickLink', 'WebScreen', closesOne],
  ['GrovioQuickLink', 'GrovioMain', { newMember: 2, knownMember: 2, byPhone: 2 }],
  ['PemziLogin', 'PemziScreen', { newMember: 2, knownMember: 2, byPhone: 1 }],
  ['Drama', 'Drama', { newMember: 2, knownMember: 2, byPhone: 1 }],
  ['Shorts', 'ShortsScreen', { newMember: 2, byPhone: 1 }],
  ['Lokri', 'LokriScreen', { newMember: 2, knownMember: 2 }],
  ['Nubelo', 'NubeloScreen', { newMember: 2, knownMember: 2 }],
  ['sendMoneyInfo', 'SendMoneyInfoScreen', { newMember: 1, knownMember: 1 }],
  ['giftEventInfo', 'GiftEventInfoScreen', { newMember: 1, knownMember: 1 }],
  ['TreasureHunt', 'TreasureHuntWeb', { byPhone: 1 }],
])('after a sign-in for "%s" the user continues at %s', async (origin, screen, closes) => {
  await signInForTest(backend);
  const itemInfo = { itemId: 'apple', isCashbackItem: true };
  OrderStore.updateUserOrderByIndex(0, { quantity: 1, itemInfo: itemInfo as never });
  for (const [each, count] of Object.entries(closes)) {
    const close = jest.fn();
    await signIns[each as keyof Closes](origin, close);
    expect([each, navigate.mock.lastCall?.[0]]).toEqual([each, screen]);
    expect(close.mock.calls).toEqual([[count]]);
    if (screen === 'OrderMain')
      expect(navigate.mock.lastCall![1]).toEqual({ isCashbackItem: 'true', itemInfo });
    navigate.mockClear();
  }
});
