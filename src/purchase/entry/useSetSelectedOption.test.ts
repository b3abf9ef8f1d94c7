/*
 * Drives `handleSetSelectedOption` with different carts and purchase histories and checks its
 * outcome: checkout, an alert, a modal or the free store. The stores are real, while dialogs,
 * navigation and the backend's order checks are replaced. `tapPurchaseButton` fills the cart, runs
 * the handler and reduces the outcome to one value, so a table can list the cases.
 */
import { renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import * as buyerFacts from '../../stores/order/purchaseEligibility';
import { UserStore } from '../../stores/UserStore';
import { useSetSelectedOption } from './useSetSelectedOption';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
/**
 * Jest moves `jest.mock` calls above the imports and lets their factories refer to outer variables
 * like this one only if the name starts with `mock`.
 */
const mockNavigation = { navigate: jest.fn(), isFocused: jest.fn() };
jest.mock('../../navigation/useAppNavigation', () => ({ useAppNavigation: () => mockNavigation }));

/**
 * An answer with one earlier order. By default the checks resolve to undefined, which stands for
 * no earlier order.
 */
const orders = { status: 200, data: [{}] };
const pastOrdersCheck = jest.spyOn(BackendApis, 'checkPastOrdersBeforeLeavingService');
const viral = jest.spyOn(BackendApis, 'checkOrdersBeforLeavingService');
const lottery = jest.spyOn(BackendApis, 'checkLotteryOrdersBeforLeavingService');

/**
 * Builds a complete cart item with one option. `itemInfo` is merged separately, so a test that
 * sets one of its fields keeps `itemId` and `optionsInfo`.
 */
const entryOf = ({ itemInfo, ...fields }: { itemInfo?: object; [field: string]: unknown }) =>
  ({
    optionIndices: { 0: 0 },
    quantity: 1,
    ...fields,
    itemInfo: { itemId: 'apple', optionsInfo: { totalOptions: [[{}]] }, ...itemInfo },
  }) as never as Order;

/**
 * Puts an arrived order of the same product into the user's history, which is separate from the
 * cart. `fields` come last and can override the defaults.
 */
const bought = (fields: object) =>
  OrderStore.setLoadedUserOrdersList([{ ...entryOf({}), status: 'arrived', ...fields }]);

beforeEach(() => {
  jest.clearAllMocks();
  mockNavigation.isFocused.mockReturnValue(true);
  // `clearAllMocks` forgets calls but keeps implementations, so an answer set by the previous test
  // must be replaced here.
  for (const request of [pastOrdersCheck, viral, lottery]) request.mockResolvedValue(undefined);
  OrderStore.setLoadedUserOrdersList([]);
  OrderStore.setShowViralItemJoinOnceModal(false);
  GameStore.setFreeStoreItem(undefined);
  UserStore.setUserInfo({ ...UserStore.userInfo, _id: 'me', phoneNumber: '01011112222' });
});

/** Returns what the user sees after tapping a purchase button with this cart. */
async function tapPurchaseButton(...cart: Parameters<typeof entryOf>[0][]) {
  OrderStore.setCurrentUserOrdersList(cart.map(entryOf));
  const { result } = await renderHook(useSetSelectedOption);
  await result.current.handleSetSelectedOption();
  // The stores decide first, then the first alert and last the first navigation. The title wins
  // over the message, which counts only if the title is empty. Undefined means that nothing was
  // opened.
  const [title, message] = jest.mocked(alert).mock.calls[0] ?? [];
  if (OrderStore.showViralItemJoinOnceModal) return 'joined once';
  if (GameStore.freeStoreItem) return 'free store';
  return title || message || mockNavigation.navigate.mock.calls[0]?.[0];
}

/**
 * Joins a team with a viral option, for which orders of the same phone number matter as well.
 */
const viralJoin = {
  teamDealId: 'team',
  selectedOption: { isViralOption: true },
  itemInfo: { isViralItem: true },
};
const lotteryJoin = { teamDealId: 'team', itemInfo: { isLotteryItem: true } };
/**
 * A Jest matcher instead of a string, so it needs `toEqual`; `toBe` would compare identity and
 * fail.
 */
const newMembersOnly = expect.stringContaining('신규회원만 가능해요');
const freeStoreItem = { characteristicItem: { freeStoreItem: true } };

// Each row has a name, the cart, the expected outcome and an optional step that prepares the
// user's history or the answers.
test.each<[string, Parameters<typeof entryOf>[0][], string | undefined, (() => void)?]>([
  ['opens checkout for a complete selection', [{}], 'OrderMain'],
  ['asks for a missing option', [{ optionIndices: {} }], '아직 선택되지 않은 옵션이 있습니다.'],
  [
    'sets `freeStoreItem` for a product of the free store',
    [{ itemInfo: freeStoreItem }],
    'free store',
  ],
  [
    'opens checkout for a product that the free store has approved',
    [{ itemInfo: { ...freeStoreItem, enteringComponent: 'FreeStore_success' } }],
    'OrderMain',
  ],
  [
    'refuses a team for new users after an earlier purchase',
    [{ teamDealId: 'team', itemInfo: { isNewUserOnlyItem: true } }],
    newMembersOnly,
    () => bought({}),
  ],
  [
    'refuses a team to a phone number with earlier purchases',
    [viralJoin],
    newMembersOnly,
    () => pastOrdersCheck.mockResolvedValue(orders),
  ],
  [
    'refuses a second team to the same phone number',
    [viralJoin],
    'joined once',
    () => viral.mockResolvedValue(orders),
  ],
  [
    'refuses a second team of a lottery',
    [lotteryJoin],
    'joined once',
    () => bought({ teamDealId: 'other', teamDealInfo: { creatorId: 'friend' } }),
  ],
  [
    'refuses a second team of a lottery to the same phone number',
    [lotteryJoin],
    newMembersOnly,
    () => lottery.mockResolvedValue(orders),
  ],
  [
    'refuses a second team for a product of the mart',
    [{ ...viralJoin, itemInfo: { isViralItem: true, isMartItem: true } }],
    'joined once',
    () => bought({ teamDealId: 'other', teamDealInfo: { creatorId: 'friend' } }),
  ],
  [
    'refuses the same viral option again',
    [viralJoin],
    'joined once',
    () => bought({ selectedOption: { isViralOption: true } }),
  ],
  [
    'refuses a team for new users after taking part in their event',
    [{ teamDealId: 'team', itemInfo: { isNewUserOnlyItem: true } }],
    newMembersOnly,
    () => UserStore.changeUserInfo({ permanentMarks: { didParticipateNewEvent: true } }),
  ],
  [
    'refuses a deal for more points than the user has',
    [{ isTeamDeal: true, itemInfo: { isCheckInDealItem: true, teamPurchasePrice: 9000 } }],
    '포인트가 부족해요',
    () =>
      jest
        .spyOn(buyerFacts, 'getPointShortageAlert')
        .mockResolvedValueOnce(['포인트가 부족해요', '']),
  ],
  ["doesn't open checkout if the cart has another product, too", [{}, {}], '옵션 선택 실패'],
  [
    'opens checkout for a ten-minute deal with a second product in the cart',
    [{ itemInfo: { initialComponent: 'TenMinDealScreen' } }, {}],
    'OrderMain',
  ],
])('%s', async (_name, cart, expectedNotice, prepare = () => {}) => {
  // Must run before the tap, because the handler reads the history and asks for the answers at
  // that moment.
  prepare();
  expect(await tapPurchaseButton(...cart)).toEqual(expectedNotice);
});

test('a late response opens nothing if the user has left the page', async () => {
  // The user leaves while the request is pending, so the handler can notice it only by checking
  // the focus after the answer.
  viral.mockImplementation(async () => {
    mockNavigation.isFocused.mockReturnValue(false);
    return undefined;
  });
  expect(await tapPurchaseButton(viralJoin)).toBeUndefined();
});

test("offers to open a team if the user can't join one", async () => {
  bought({});
  expect(
    await tapPurchaseButton({ teamDealId: 'team', itemInfo: { isNewUserOnlyItem: true } }),
  ).toEqual(newMembersOnly);
  // Choosing a new team drops `teamDealId`, which removes the reason for the refusal, and checkout
  // opens.
  await answerDialog('새 팀구매 열기');
  expect(OrderStore.currentUserOrdersList[0]!.teamDealId).toBeUndefined();
  expect(mockNavigation.navigate.mock.calls[0]?.[0]).toBe('OrderMain');
  expect(ItemStore.visitLeftType).toBe('click_OrderMain');
});

test('passes `isCashbackItem` to checkout', async () => {
  expect(await tapPurchaseButton({ itemInfo: { isCashbackItem: true } })).toBe('OrderMain');
  // The route parameter holds the string `true`, not a boolean.
  expect(mockNavigation.navigate.mock.calls[0]![1]).toMatchObject({ isCashbackItem: 'true' });
  expect(OrderStore.currentUserOrdersList[0]!.confirmedToCart).toBe(true);
});

test('passes the selected option to the shop with free products (0원 상점)', async () => {
  const selectedOption = { 0: 1 };
  expect(await tapPurchaseButton({ selectedOption, itemInfo: freeStoreItem })).toBe('free store');
  // The selection travels in `GameStore`, next to `freeStoreItem`.
  expect(GameStore.selectedFreeStoreItemOption).toEqual(selectedOption);
});
