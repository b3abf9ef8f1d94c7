import { testBackend } from '../../backend/startTestBackend';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { navigateAfterPhoneSignIn } from './navigateAfterPhoneSignIn';
import { navigateAfterSignUp } from './navigateAfterSignUp';

const backend = testBackend();
const navigate = jest.fn();
const navigation = { navigate } as unknown as AppNavigation;

type GoOn = (origin: string, close: () => void) => Promise<void>;
const ways = {
  newMember: (origin, close) => navigateAfterSignUp(navigation, close, { origin }, true),
  knownMember: (origin, close) => navigateAfterSignUp(navigation, close, { origin }, false),
  byPhone: (origin, close) => navigateAfterPhoneSignIn(navigation, close, { origin }),
} satisfies Record<string, GoOn>;
/** How many screens close by each way. */
type Closes = Partial<Record<keyof typeof ways, number>>;
const one = { newMember: 1, knownMember: 1, byPhone: 1 };

test.each<[origin: string, screen: string, closes: Closes]>([
  ['OrderMain', 'OrderMain', one],
  ['myInfo', 'MainBottomTabNavigator', { ...one, newMember: 2 }],
  ['giftcard', 'MyGiftCardScreen', one],
  ['DailyCheckinQuickLink', 'WebScreen', one],
  ['GrovioQuickLink', 'GrovioMain', { newMember: 2, knownMember: 2, byPhone: 2 }],
  ['PemziLogin', 'PemziScreen', { newMember: 2, knownMember: 2, byPhone: 1 }],
  ['Drama', 'Drama', { newMember: 2, knownMember: 2, byPhone: 1 }],
  ['Shorts', 'ShortsScreen', { newMember: 2, byPhone: 1 }],
  ['Lokri', 'LokriScreen', { newMember: 2, knownMember: 2 }],
  ['Nubelo', 'NubeloScreen', { newMember: 2, knownMember: 2 }],
  ['sendMoneyInfo', 'SendMoneyInfoScreen', { newMember: 1, knownMember: 1 }],
  ['giftEventInfo', 'GiftEventInfoScreen', { newMember: 1, knownMember: 1 }],
  ['TreasureHunt', 'TreasureHuntWeb', { byPhone: 1 }],
])(
  '"%s" sends guests to the sign-in, from which they go on to %s',
  async (origin, screen, closes) => {
    await signInForTest(backend);
    const itemInfo = { itemId: 'apple', isCashbackItem: true };
    OrderStore.updateUserOrderByIndex(0, { quantity: 1, itemInfo: itemInfo as never });
    for (const [each, count] of Object.entries(closes)) {
      const close = jest.fn();
      await ways[each as keyof Closes](origin, close);
      expect([each, navigate.mock.lastCall?.[0]]).toEqual([each, screen]);
      expect(close.mock.calls).toEqual([[count]]);
      if (screen === 'OrderMain')
        expect(navigate.mock.lastCall![1]).toEqual({ isCashbackItem: 'true', itemInfo });
      navigate.mockClear();
    }
  },
);
