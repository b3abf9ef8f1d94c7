/*
 * Renders the purchase bars in a navigation stack and checks which purchase a tap starts. Relay's
 * hooks, the harvest guard, `usePurchase`, the ten-minute schedule and the loader of related
 * products are mocked, so `mockBuy` records the entry kind instead of buying anything. A test
 * first sets the mock variables and stores, then opens a bar, and then presses buttons by their
 * visible text. The brand week tests also replace the cart requests with spies.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, renderMainStack, waitForScreen } from '../../navigation/screensInTest';
import { CartBackendApis, emptyCartTotal } from '../../net/CartBackendApis';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { BrandWeekProductDetailScreenBottomBar } from '../brandWeek/BrandWeekProductDetailScreenBottomBar';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import { ProductDetailScreenBottomBar } from './ProductDetailScreenBottomBar';
import { ProductDetailScreenCashbackBottomBar } from './ProductDetailScreenCashbackBottomBar';
import { ProductDetailScreenDefaultBottomBar } from './ProductDetailScreenDefaultBottomBar';
import { ProductDetailScreenInvitedTeamDealBottomBar } from './ProductDetailScreenInvitedTeamDealBottomBar';
import { ProductDetailScreenNewUserBottomBar } from './ProductDetailScreenNewUserBottomBar';
import { ProductDetailScreenTenMinDealBottomBar } from './ProductDetailScreenTenMinDealBottomBar';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  // Returns the fragment reference itself, so a test can pass a plain object as `productRef` and
  // the bar reads its fields directly.
  useFragment: (_document: unknown, record: unknown) => record,
  useLazyLoadQuery: () => ({ teamDeal: mockTeam }),
}));
/**
 * Read at each render through `useLazyLoadQuery`, so a test has to assign it before it opens a bar
 * that loads a team. Jest moves `jest.mock` calls above the other code and accepts outer variables
 * in their factories only if the names start with `mock`.
 */
let mockTeam: object;
const mockHarvestGuard = jest.fn();
jest.mock('./useHarvestGuard', () => ({
  useHarvestGuard: (options: object) => mockHarvestGuard(options),
}));
/**
 * Many tests compare the complete list of calls, so calls must not carry over from one test to the
 * next.
 */
const mockBuy = jest.fn();
/**
 * The factory below reads this whenever the hook runs, so a new value takes effect with the next
 * render.
 */
let mockSinglePrice = 20_000;
jest.mock('../entry/usePurchase', () => ({
  usePurchase: () => ({
    buy: mockBuy,
    teamDealThreshold: 3,
    singlePrice: mockSinglePrice,
    teamPrice: 15_000,
  }),
}));
/**
 * Tests change the fields of this one object, and the values stay until another test overwrites
 * them. Each test of the ten-minute bar therefore sets `state` first.
 */
const mockTenMinDeal: { state?: string; hasFailed?: boolean } = {};
jest.mock('../../deals/tenMinutes/useSyncTenMinDealSchedule', () => ({
  useSyncTenMinDealSchedule: () => mockTenMinDeal,
}));
const mockLoadRelated = jest.fn();
jest.mock('../../catalog/related/useLoadRelatedProductListQuery', () => ({
  useLoadRelatedProductListQuery: () => ({
    loadInitial: (variables: object) => mockLoadRelated(variables),
    related: { items: [], state: 'end' },
  }),
}));

const product = { id: 'Product#apple', _id: 'apple', mainImageUris: ['apple.png'], teamDeals: [] };
/**
 * Opens a bar as the screen `Page`. `more` overrides fields of the product, and `params` takes the
 * place of the route's params. `WebviewScreen` is registered too, because the cart of the brand
 * week opens there.
 */
const open = (
  Bar: ComponentType<PurchaseSectionProps<never>>,
  more: object = {},
  params: object = {},
) => {
  const sectionProps = {
    params,
    productRef: { ...product, ...more },
  } as unknown as PurchaseSectionProps<never>;
  return openScreen({ Page: () => <Bar {...sectionProps} />, WebviewScreen: null });
};

test('sells only to teams if the price for buying alone is missing', async () => {
  // The price has to be missing while the bar renders. It is restored right afterwards, so later
  // tests calculate with 20,000 again.
  mockSinglePrice = 0;
  await open(ProductDetailScreenDefaultBottomBar);
  mockSinglePrice = 20_000;
  screen.getByText('3인 팀구매 열기');
  expect(screen.queryByText('혼자 구매하기')).toBeNull();
});

// Each row lists the entry kinds that the bar passes to `buy`, first for buying alone and then for
// a team. The last column is the label of the team button, which differs for new users.
test.each<
  [string, ComponentType<PurchaseSectionProps<never>>, [single: string, team: string], string]
>([
  [
    'an ordinary product',
    ProductDetailScreenDefaultBottomBar,
    ['defaultSingle', 'defaultTeam'],
    '3인 팀구매 열기',
  ],
  ['new users', ProductDetailScreenNewUserBottomBar, ['newUserSingle', 'newUserTeam'], '구매하기'],
  [
    'the current ten-minute deal',
    ProductDetailScreenTenMinDealBottomBar,
    ['tenMinDealSingle', 'tenMinDealTeam'],
    '3인 팀구매 열기',
  ],
])(
  'when the user taps "buy alone" in the bar for %s, the app shows how much cheaper a team purchase is',
  async (_label, Bar, [single, team], teamLabel) => {
    mockTenMinDeal.state = 'now';
    await open(Bar);
    // Keeps only the first argument of each call, because some bars pass more than the entry kind
    // to `buy`.
    const bought = () => mockBuy.mock.calls.map(([entryKind]) => entryKind);
    await press(teamLabel);
    expect(bought()).toEqual([team]);
    await press('혼자 구매하기');
    // The mocked prices give 20,000 − 15,000 = 5,000.
    screen.getByText('5,000원 더 저렴');
    // The prices appear on the buttons and in the comparison.
    for (const price of ['20,000원', '15,000원'])
      expect(screen.getAllByText(price)).toHaveLength(2);
    // The dialog runs its handler through `close`, so the purchase may start after the press has
    // ended; hence the `waitFor`.
    await press('혼자 구매');
    await waitFor(() => expect(bought()).toEqual([team, single]));
    // Opens the dialog a second time to check its team button, which has to use the same entry
    // kind as the team button in the bar.
    await press('혼자 구매하기');
    await press('2인 팀구매 참여');
    await waitFor(() => expect(bought()).toEqual([team, single, team]));
  },
);

test('the cash-back button starts a purchase with cash back', async () => {
  await open(ProductDetailScreenCashbackBottomBar);
  await press('구매하고 캐시백 받기');
  expect(mockBuy.mock.calls).toEqual([['cashback']]);
});

test.each([
  ['before', '아직 오픈 전이에요!'],
  ['after', '판매가 종료되었어요.'],
])('sells nothing %s the ten-minute deal', async (state, text) => {
  mockTenMinDeal.state = state;
  await open(ProductDetailScreenTenMinDealBottomBar);
  screen.getByText(text);
  // The label is pressed as well, since a bar could show the right text and still start a
  // purchase.
  await press(text);
  expect(mockBuy).not.toHaveBeenCalled();
});

test.each([
  ['who was not invited buys without waiting for other members', true, {}, 'of the shop'],
  [
    "who completes a friend's team buys without waiting for other members",
    true,
    { teamDealId: 'of two' },
    'of two',
  ],
  [
    'who joins a larger team has to wait for other members',
    false,
    { teamDealId: 'of four' },
    'of four',
  ],
])('a new user %s', async (_label, hasBenefit, params, joinedTeam) => {
  // The friend is already a member, so the user is the second one. That completes a team with
  // threshold 2, but leaves a team of 4 waiting for two more.
  const team = (_id: string, threshold: number, more?: object) => ({
    _id,
    threshold,
    membersInfo: [{ _id: 'friend' }],
    ...more,
  });
  const bot = team('of the shop', 2, { teamDealType: 'zumivoBot' });
  // The completed team comes first in the list, so a bar that took the first 'zumivoBot' team
  // without checking `isCompleted` would fail the test.
  const full = { ...bot, _id: 'full', isCompleted: true };
  const teamDeals = [full, bot, team('of two', 2), team('of four', 4)];
  await open(ProductDetailScreenNewUserBottomBar, { teamDeals }, params);
  expect(Boolean(screen.queryByText('팀 없이 즉시 구매 가능'))).toBe(hasBenefit);
  await press('구매하기');
  // The second argument of `buy` is a function that resolves to the ID of the team to join. The
  // test calls it itself, because the mocked `buy` doesn't.
  expect(await mockBuy.mock.lastCall![1]()).toBe(joinedTeam);
});

test("sells a ten-minute deal even if the schedule couldn't be loaded", async () => {
  // Without a `state`, the bar can't tell whether the deal is running. `hasFailed` makes it sell
  // anyway, with the entry kind of the deal.
  Object.assign(mockTenMinDeal, { state: undefined, hasFailed: true });
  await open(ProductDetailScreenTenMinDealBottomBar);
  await press('3인 팀구매 열기');
  expect(mockBuy.mock.calls).toEqual([['tenMinDealTeam']]);
});

test('adds one piece to the cart of the brand week, and opens that cart', async () => {
  let totalQuantity = 3;
  // The total changes with each response, so that polling ends within this test.
  jest
    .spyOn(CartBackendApis, 'getBrandWeekCartTotal')
    .mockImplementation(async () => ({ count: 3, totalPrice: 0, totalQuantity: totalQuantity++ }));
  const add = jest.spyOn(CartBackendApis, 'addCartItem').mockResolvedValue({ success: true });
  const selectedOption = { individualPurchasePrice: 20_000, teamPurchasePrice: 15_000 };
  // The quantity 5 differs from the expected 1 on purpose: the cart button adds a single piece at
  // the team price, so the total is 15,000 and not 75,000.
  OrderStore.updateUserOrderByIndex(0, { quantity: 5, selectedOption } as never);
  await open(BrandWeekProductDetailScreenBottomBar);
  const cart = { url: expect.stringMatching(/\/deals\/brand-week\/cart$/) };
  screen.getByText('15,000원');
  await press('바로 구매');
  expect(mockBuy.mock.calls).toEqual([['brandWeek']]);
  await press('장바구니 3');
  await waitForScreen('WebviewScreen', cart);
  // Leaves the cart again, because the remaining steps need the buttons of the product screen.
  await act(async () => navigationRef.goBack());

  await press('장바구니 담기');
  const added = { quantity: 1, totalPrice: 15_000, isTeamDeal: true };
  expect(add.mock.calls).toMatchObject([[added, {}]]);
  const related = expect.objectContaining({ productId: 'apple' });
  expect(mockLoadRelated).toHaveBeenCalledWith(related);
  await press('장바구니 보러가기');
  await waitForScreen('WebviewScreen', cart);
});

test("shows an alert if a product can't be added to the brand week's cart", async () => {
  const alertTexts = autoDismissDialogs();
  const add = jest.spyOn(CartBackendApis, 'addCartItem').mockResolvedValue({ success: false });
  // An order without `selectedOption` must stop at the alert, before any request is sent. The
  // option set further down lets the second tap reach the failing request.
  OrderStore.setCurrentUserOrdersList([{ itemInfo: {} } as never]);
  await open(BrandWeekProductDetailScreenBottomBar);
  await press('장바구니 담기');
  expect(alertTexts.mock.lastCall![0]).toBe('아직 선택되지 않은 옵션이 있습니다.');
  expect(add).not.toHaveBeenCalled();
  await act(async () =>
    OrderStore.updateUserOrderByIndex(0, { selectedOption: { 0: 1 } } as never),
  );
  await press('장바구니 담기');
  await waitFor(() => expect(alertTexts.mock.lastCall![0]).toContain('장바구니 담기 오류'));
  expect(screen.queryByText('장바구니 보러가기')).toBeNull();
});

test("after a lost response, the brand week's cart shows whether the product was added", async () => {
  const alertTexts = autoDismissDialogs();
  const unreadable = emptyCartTotal;
  const createTotal = (count: number) => ({ count, totalPrice: 0, totalQuantity: count });
  // The answers are used in order: 2 when the bar opens, an unreadable total after the lost
  // response, and 3 from the second tap on. Only the rise from 2 to 3 proves that the product was
  // added.
  const loadTotal = jest
    .spyOn(CartBackendApis, 'getBrandWeekCartTotal')
    .mockResolvedValueOnce(createTotal(2))
    .mockResolvedValueOnce(unreadable)
    .mockResolvedValue(createTotal(3));
  const add = jest
    .spyOn(CartBackendApis, 'addCartItem')
    .mockResolvedValue({ success: false, error: 'No answer' });
  OrderStore.updateUserOrderByIndex(0, { selectedOption: { 0: 1 } } as never);
  await open(BrandWeekProductDetailScreenBottomBar);
  await screen.findByLabelText('장바구니 2');
  await press('장바구니 담기');
  await waitFor(() => expect(alertTexts.mock.lastCall![1]).toContain('담겼는지 확인하지 못했어요'));
  expect(loadTotal).toHaveBeenCalledTimes(2);
  // The second tap checks the total again instead of sending the product again. That is why
  // `addCartItem` is called once in total, and the cart doesn't get a second piece.
  await press('장바구니 담기');
  await screen.findByText('장바구니 보러가기');
  expect(add).toHaveBeenCalledTimes(1);
});

test("after a lost response, products that already were in the brand week's cart don't count as added", async () => {
  const alertTexts = autoDismissDialogs();
  jest
    .spyOn(CartBackendApis, 'getBrandWeekCartTotal')
    .mockResolvedValueOnce(emptyCartTotal)
    .mockResolvedValue({ count: 2, totalPrice: 0, totalQuantity: 2 });
  jest
    .spyOn(CartBackendApis, 'addCartItem')
    .mockResolvedValue({ success: false, error: 'No answer' });
  OrderStore.updateUserOrderByIndex(0, { selectedOption: { 0: 1 } } as never);
  await open(BrandWeekProductDetailScreenBottomBar);
  await press('장바구니 담기');
  await waitFor(() => expect(alertTexts.mock.lastCall![1]).toContain('담겼는지 확인하지 못했어요'));
});

/**
 * The inviter 'friend' is the second member, so a bar that simply showed the first member's name
 * would fail. The team has no threshold of its own; the 3 in "2/3" matches `teamDealThreshold` of
 * the mocked `usePurchase`.
 */
const friendsTeam = {
  _id: 'team',
  createdAt: new Date().toISOString(),
  membersInfo: [
    { _id: 'first', name: '이보람' },
    { _id: 'friend', name: '박서준' },
  ],
  product: { _id: 'apple' },
};
const InvitedBar = (sectionProps: PurchaseSectionProps<never>) => (
  <ProductDetailScreenInvitedTeamDealBottomBar
    {...sectionProps}
    link={{ linkInvitorId: 'friend' } as never}
    teamDealId="team"
  />
);

test("shows who has invited the user, and joins the inviter's team", async () => {
  mockTeam = friendsTeam;
  UserStore.changeUserInfo({ _id: 'me' });
  await open(InvitedBar);
  screen.getByText(/^박서/);
  await press('님의 팀구매 참여하기 (2/3명)');
  expect(mockBuy.mock.calls).toEqual([['invitedTeam', 'team']]);
});

// The second column is the screen right below the product. An order list there is skipped on the
// way to `Home`, whereas an open checkout is where the user returns.
test.each([
  ['the first screen', 'MyOrderListScreen', 'Home'],
  ['the open checkout', 'OrderMain', 'OrderMain'],
])(
  "the app goes back to %s if the user has already joined the friend's team",
  async (_label, below, expected) => {
    mockTeam = friendsTeam;
    // This user is one of the team's members, which makes the bar refuse the invitation.
    UserStore.changeUserInfo({ _id: 'first' });
    const alertTexts = autoDismissDialogs();
    const sectionProps = {
      params: {},
      productRef: product,
    } as unknown as PurchaseSectionProps<never>;
    const Page = () => <InvitedBar {...sectionProps} />;
    const routes = [{ name: 'Home' }, { name: below }, { name: 'Page' }];
    renderMainStack({ Home: null, [below]: null, Page }, routes);
    await waitForScreen(expected);
    expect(alertTexts.mock.lastCall![1]).toBe('이미 참여한 팀이에요');
  },
);

test.each<[string, object, string, string]>([
  [
    'who has opened their own link can open a new team',
    { teamDealId: 'team', linkInvitorId: 'me' },
    '3인 팀구매 열기',
    'defaultTeam',
  ],
  [
    'who comes from an ad can open a new team',
    { cpmAdSetId: 'set' },
    '3인 팀구매 열기',
    'cpmAdTeam',
  ],
  [
    "whose friend's team was deleted can open a new team",
    { deletedAt: '2026-05-01' },
    '3인 팀구매 열기',
    'defaultTeam',
  ],
  [
    "whose friend's team is for another product can open a new team",
    { product: { _id: 'pear' } },
    '3인 팀구매 열기',
    'defaultTeam',
  ],
  [
    "whose friend's team is open can join that team",
    { teamDealId: 'team' },
    '님의 팀구매 참여하기 (2/3명)',
    'invitedTeam',
  ],
])('a user %s', async (_label, entryParams, button, entryKind) => {
  // A row mixes three kinds of data: `linkInvitorId` goes into the link, `cpmAdSetId` into the
  // route's params, and the rest overrides fields of the friend's team. Without an inviter in the
  // row, the friend is the inviter.
  const { linkInvitorId = 'friend', cpmAdSetId, ...team } = entryParams as Record<string, string>;
  mockTeam = { ...friendsTeam, ...team };
  // A user who has paid before isn't new. Otherwise the bar for new users would come first and
  // hide the cases tested here.
  UserStore.changeUserInfo({ _id: 'me', isPayedUser: true });
  autoDismissDialogs();
  const params = cpmAdSetId ? { cpmAdSetId } : { teamDealId: 'team' };
  const Bar = (sectionProps: PurchaseSectionProps<never>) => (
    <ProductDetailScreenBottomBar {...sectionProps} link={{ linkInvitorId } as never} />
  );
  await open(Bar, {}, params);
  await press(button);
  expect(mockBuy.mock.lastCall![0]).toBe(entryKind);
});

test('harvests a crop only if the user is allowed to', async () => {
  const canHarvest = jest.fn(async () => false);
  // The crop is ripe throughout, so the answer of `canHarvest` alone decides whether the tap
  // reaches `buy`.
  mockHarvestGuard.mockReturnValue({ isRipe: true, canHarvest });
  const entryParams = { enteringComponent: 'Grovio_lastHarvestPurchase', groviokey: 'key' };
  await open(ProductDetailScreenBottomBar, { characteristic: { isGrovioItem: true } }, entryParams);
  expect(mockHarvestGuard).toHaveBeenCalledWith({ isLastHarvest: true, grovioKey: 'key' });
  await press('그로비오 농작물 수확하기');
  expect(mockBuy).not.toHaveBeenCalled();
  canHarvest.mockResolvedValue(true);
  await press('그로비오 농작물 수확하기');
  expect(mockBuy.mock.calls).toEqual([['grovioProduct']]);
});
