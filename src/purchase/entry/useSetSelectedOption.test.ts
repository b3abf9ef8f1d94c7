import { renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { useSetSelectedOption } from './useSetSelectedOption';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
const mockNavigation = { navigate: jest.fn(), isFocused: jest.fn() };
jest.mock('../../navigation/useAppNavigation', () => ({ useAppNavigation: () => mockNavigation }));

const orders = { status: 200, data: [{}] };
const past = jest.spyOn(BackendApis, 'checkPastOrdersBeforeLeavingService');
const viral = jest.spyOn(BackendApis, 'checkOrdersBeforLeavingService');
const lottery = jest.spyOn(BackendApis, 'checkLotteryOrdersBeforLeavingService');

const entryOf = ({ itemInfo, ...fields }: { itemInfo?: object; [field: string]: unknown }) =>
  ({
    optionIndices: { 0: 0 },
    quantity: 1,
    ...fields,
    itemInfo: { itemId: 'apple', optionsInfo: { totalOptions: [[{}]] }, ...itemInfo },
  }) as never as Order;

const bought = (fields: object) =>
  OrderStore.setLoadedUserOrdersList([{ ...entryOf({}), status: 'arrived', ...fields }]);

beforeEach(() => {
  jest.clearAllMocks();
  mockNavigation.isFocused.mockReturnValue(true);
  for (const request of [past, viral, lottery]) request.mockResolvedValue(undefined);
  OrderStore.setLoadedUserOrdersList([]);
  OrderStore.setShowViralItemJoinOnceModal(false);
  GameStore.setFreeStoreItem(undefined);
  UserStore.setUserInfo({ ...UserStore.userInfo, _id: 'me', phoneNumber: '01011112222' });
});

/** What the buyer meets when they press a purchase button with this cart. */
async function gate(...cart: Parameters<typeof entryOf>[0][]) {
  OrderStore.setCurrentUserOrdersList(cart.map(entryOf));
  const { result } = await renderHook(useSetSelectedOption);
  await result.current.handleSetSelectedOption();
  const [title, message] = jest.mocked(alert).mock.calls[0] ?? [];
  if (OrderStore.showViralItemJoinOnceModal) return 'joined once';
  if (GameStore.freeStoreItem) return 'free store';
  return title || message || mockNavigation.navigate.mock.calls[0]?.[0];
}

const viralJoin = {
  teamDealId: 'team',
  selectedOption: { isViralOption: true },
  itemInfo: { isViralItem: true },
};
const lotteryJoin = { teamDealId: 'team', itemInfo: { isLotteryItem: true } };
const newMembersOnly = expect.stringContaining('신규회원만 가능해요');
const freeStoreItem = { characteristicItem: { freeStoreItem: true } };

test.each<[string, Parameters<typeof entryOf>[0][], string | undefined, (() => void)?]>([
  ['a complete choice', [{}], 'OrderMain'],
  ['a missing option', [{ optionIndices: {} }], '아직 선택되지 않은 옵션이 있습니다.'],
  ['a product of the free store', [{ itemInfo: freeStoreItem }], 'free store'],
  [
    'one that the free store has let through',
    [{ itemInfo: { ...freeStoreItem, enteringComponent: 'FreeStore_success' } }],
    'OrderMain',
  ],
  [
    'a team for new members',
    [{ teamDealId: 'team', itemInfo: { isNewUserOnlyItem: true } }],
    newMembersOnly,
    () => bought({}),
  ],
  [
    'a phone number that has bought',
    [viralJoin],
    newMembersOnly,
    () => past.mockResolvedValue(orders),
  ],
  [
    'a phone number that has joined',
    [viralJoin],
    'joined once',
    () => viral.mockResolvedValue(orders),
  ],
  [
    'a second team of a lottery',
    [lotteryJoin],
    'joined once',
    () => bought({ teamDealId: 'other', teamDealInfo: { creatorId: 'friend' } }),
  ],
  [
    'a phone number that was in the lottery',
    [lotteryJoin],
    newMembersOnly,
    () => lottery.mockResolvedValue(orders),
  ],
  ['a second product in the cart', [{}, {}], undefined],
  [
    'a second product beside a ten-minute deal',
    [{ itemInfo: { initialComponent: 'TenMinDealScreen' } }, {}],
    'OrderMain',
  ],
])('%s', async (_name, cart, met, prepare = () => {}) => {
  prepare();
  expect(await gate(...cart)).toEqual(met);
});

test('an answer that comes when the buyer has gone on opens nothing', async () => {
  viral.mockImplementation(async () => {
    mockNavigation.isFocused.mockReturnValue(false);
    return undefined;
  });
  expect(await gate(viralJoin)).toBeUndefined();
});
