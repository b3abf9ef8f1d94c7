import { testBackend } from '../../backend/startTestBackend';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { goOnAfterPhoneSignIn } from './goOnAfterPhoneSignIn';
import { goOnAfterSignUp } from './goOnAfterSignUp';

const backend = testBackend();
const navigate = jest.fn();
const navigation = { navigate } as unknown as AppNavigation;

type GoOn = (origin: string, close: () => void) => Promise<void>;
const ways = {
  newMember: (origin, close) => goOnAfterSignUp(navigation, close, { origin }, true),
  knownMember: (origin, close) => goOnAfterSignUp(navigation, close, { origin }, false),
  byPhone: (origin, close) => goOnAfterPhoneSignIn(navigation, close, { origin }),
} satisfies Record<string, GoOn>;
const everybody = ['newMember', 'knownMember', 'byPhone'] as const;
const withForm = ['newMember', 'knownMember'] as const;

test.each([
  ['OrderMain', 'OrderMain', everybody],
  ['myInfo', 'MainBottomTabNavigator', everybody],
  ['giftcard', 'MyGiftCardScreen', everybody],
  ['DailyCheckinQuickLink', 'WebScreen', everybody],
  ['GrovioQuickLink', 'GrovioMain', everybody],
  ['PemziLogin', 'PemziScreen', everybody],
  ['Drama', 'Drama', everybody],
  ['Shorts', 'ShortsScreen', ['newMember', 'byPhone'] as const],
  ['Lokri', 'LokriScreen', withForm],
  ['Nubelo', 'NubeloScreen', withForm],
  ['sendMoneyInfo', 'SendMoneyInfoScreen', withForm],
  ['giftEventInfo', 'GiftEventInfoScreen', withForm],
  ['TreasureHunt', 'TreasureHuntWeb', ['byPhone'] as const],
])('"%s" sends guests to the sign-in, from which they go on to %s', async (origin, screen, who) => {
  await signInForTest(backend);
  OrderStore.updateUserOrderByIndex(0, { quantity: 1, itemInfo: { itemId: 'apple' } as never });
  for (const each of who) {
    const close = jest.fn();
    await ways[each](origin, close);
    expect([each, navigate.mock.lastCall?.[0]]).toEqual([each, screen]);
    expect(close).toHaveBeenCalledTimes(1);
    navigate.mockClear();
  }
});
