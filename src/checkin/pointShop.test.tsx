import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { fixtureProducts, products } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { CheckInCouponScreen } from './CheckInCouponScreen';
import { CheckInInvitationModal } from './CheckInInvitationModal';
import { CheckInSettingScreen } from './CheckInSettingScreen';
import { DailyCheckInCashBackDealScreenRouter } from './DailyCheckInCashBackDealScreen';
import { DailyCheckInCashBackDealScreenV2 } from './DailyCheckInCashBackDealScreenV2';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
// Renders fewer rows of products than by default.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/createListLayoutMock').createListLayoutMock(900, 300),
);

const backend = testBackend();
afterEach(() => {
  jest.restoreAllMocks();
  setDateOffset(0);
});
const dayMs = 86_400_000;
const phoneNumber = '01099990000';
const farm = { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' };

async function openShop(
  points: number,
  member: object = {},
  hasEvent: boolean | Promise<boolean> = false,
) {
  jest
    .spyOn(BackendApis, 'getDailyCheckInIsOpenSpecialCoupon')
    .mockImplementation(async () => ({ result: await hasEvent }) as never);
  await backend.simulate('toggles', { toggles: [{ isDailyCheckInAnnounceOn: true }] });
  await signInForTest(backend, { phoneNumber, ...member });
  await backend.simulate('points', { userId: UserStore.userInfo._id, points });
  await UserStore.loadToggles();
  await openScreen({
    CheckInCouponScreen,
    CashbackExplainScreen: null,
    DailyCheckInCashBackHistoryScreen: null,
    GrovioMain: null,
  });
}

test('a user can exchange points for each amount of water three times a day, and for a coupon only with enough points', async () => {
  await openShop(1030, { farm });
  await screen.findByText('1,030 P');
  expect(screen.queryByText(/예정 환급액/)).toBeNull();
  // Only the coupon for 3,000 points is too expensive.
  expect(screen.getAllByText('금액 부족')).toHaveLength(1);
  expect(screen.queryByLabelText('3,000원 쿠폰 교환하기')).toBeNull();
  for (const left of [3, 2, 1]) {
    await screen.findAllByText(`교환하기 (${left}회 남음)`);
    await press('물 10g 교환하기');
    await waitFor(() => screen.getByText('그로비오 물 구매 완료'));
    await screen.findByText(`${(1030 - 10 * (4 - left)).toLocaleString('en-US')} P`);
  }
  await screen.findByText('오늘 교환 완료');
  // The remaining 1,000 points are just enough.
  screen.getByLabelText('1,000원 쿠폰 교환하기');
  expect(screen.getAllByText('교환하기 (3회 남음)')).toHaveLength(1);

  setDateOffset(dayMs);
  await waitFor(() => expect(screen.getAllByText('교환하기 (3회 남음)')).toHaveLength(2));
  await press(/농작물 키우러/);
  await waitForScreen('GrovioMain', { isAlreadyExist: true, itemType: 'potato' });
});

test("without a plant, a user can't exchange points for water, but can start the farming game", async () => {
  backend.allowErrors('/users/daily-check-in/get-grovio-water');
  await openShop(50);
  await press('물 10g 교환하기');
  await screen.findByText('그로비오 시작하기');
  screen.getByText('50 P');
  await press(/농작물 키우러/);
  await waitForScreen('GrovioMain', { isAlreadyExist: false });
});

test.each([
  ['confirms the exchange of points for a coupon', 200, '쿠폰 구매에 성공하셨어요.', 0],
  ['shows an alert if the exchange is refused', 201, undefined, 1],
])('%s', async (_label, status, words, alerts) => {
  await openShop(1000);
  if (status !== 200)
    await backend.callLocalApi('rules', {
      path: '/users/daily-check-in/coupons',
      body: { status },
    });
  await press('1,000원 쿠폰 교환하기');
  screen.getByText('1,000P 쿠폰');
  await press('쿠폰 교환하기');
  await waitFor(() => expect(Boolean(screen.queryByText('쿠폰 교환하기'))).toBe(false));
  if (words) await screen.findByText(words);
  else expect(screen.queryByText(/성공하셨어요/)).toBeNull();
  expect(alert).toHaveBeenCalledTimes(alerts);
});

test("the alert contains the reason if points can't be exchanged for water", async () => {
  await openShop(100, { farm });
  for (const [status, reason] of [
    [403, '하루에 3번'],
    [400, '남은 포인트를 확인해'],
    [404, '서버 오류'],
  ] as const) {
    const path = '/users/daily-check-in/get-grovio-water';
    await backend.callLocalApi('rules', { path, body: { status }, times: 1 });
    await press('물 10g 교환하기');
    await waitFor(() =>
      expect(alert).toHaveBeenLastCalledWith('', expect.stringContaining(reason)),
    );
  }
});

test.each([
  ['shows the half-price coupon during its event', true, 1],
  ['hides the half-price coupon outside its event', false, 0],
])('%s', async (_label, isOpen, count) => {
  await openShop(0, {}, isOpen);
  expect(screen.queryAllByText('선착순 이벤트')).toHaveLength(count);
  await press('뮤렌 쿠폰 교환 금액 변경 안내 자세히');
  screen.getByText(/5천원 쿠폰 교환권이 사라집니다/);
});

test('the offers appear only when the special coupon above them has loaded', async () => {
  let respond = (_hasEvent: boolean) => {};
  const hasEvent = new Promise<boolean>((resolve) => {
    respond = resolve;
  });
  await openShop(1000, {}, hasEvent);
  await screen.findByText('1,000 P');
  expect(screen.queryByLabelText(/교환하기$/)).toBeNull();
  await act(async () => respond(true));
  expect(screen.getAllByLabelText('1,000원 쿠폰 교환하기')).toHaveLength(2);
});

test('opens the points history and the explanation of cash back', async () => {
  await openShop(0);
  for (const [text, name] of [
    ['교환/캐시백 내역 보러가기', 'DailyCheckInCashBackHistoryScreen'],
    ['뮤렌 캐시백이란', 'CashbackExplainScreen'],
  ] as const) {
    await press(text);
    await waitForScreen(name);
    act(() => navigationRef.goBack());
  }
});

test('the instructions have three pages, and the last button closes them', async () => {
  await signInForTest(backend, { phoneNumber });
  await openScreen({ CheckInSettingScreen });
  await press('이용 방법');
  const first = screen.getByText(/^매일 다양한 보상을/);
  expect(screen.queryByText('이전')).toBeNull();
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo');
  await press('다음');
  expect(scrollTo).toHaveBeenCalledWith({ x: 290, animated: true });
  const scrollToPage = (x: number) =>
    fireEvent.scroll(first, { nativeEvent: { contentOffset: { x } } });
  scrollToPage(290);
  screen.getByText('이전');
  screen.getByText('다음');
  scrollToPage(580);
  await press('완료');
  await waitFor(() => expect(Boolean(screen.queryByText('완료'))).toBe(false));
});

test("the user can accept a friend's check-in invitation or close it", async () => {
  await signInForTest(backend, { phoneNumber });
  const goBackToMain = jest.fn();
  const Page = () => (
    <CheckInInvitationModal
      checkInInvitorName="정다온"
      close={() => {}}
      goBackToMain={goBackToMain}
      inviteInfo={{ zumivoInvitorId: 'friend' } as never}
      setShowModal={() => {}}
      visible
    />
  );
  await openScreen({ Page, WebScreen: null });
  screen.getByText('정다온님이 먼저 출석했어요!');
  await press('출석체크 하러 가기');
  await waitForScreen('WebScreen');
  const { eventPageMapping } = navigationRef.getCurrentRoute()!.params as never as {
    eventPageMapping: { redirectUrl: string };
  };
  expect(eventPageMapping.redirectUrl).toContain('zumivoInvitorId=friend');
  screen.unmount();
  await openScreen({ Page });
  await press('닫기');
  await waitFor(() => expect(goBackToMain).toHaveBeenCalledTimes(1));
});

test('DailyCheckInCashBackDealScreenV2 shows the cash back, and filters by category', async () => {
  await signInForTest(backend, { phoneNumber });
  await openScreen({
    DailyCheckInCashBackDealScreenV2,
    CashbackExplainScreen: null,
    ProductDetailScreen: null,
  });
  const categoryOf = new Map(products.map((each) => [each.title, each.largeCategoryId]));
  const categories = async () => {
    const cards = await screen.findAllByTestId('product-card');
    const textsOf = (card: (typeof cards)[0]) =>
      within(card)
        .getAllByText(/./)
        .map(({ props }) => props.children);
    return new Set(
      cards.map((card) =>
        textsOf(card)
          .map((text) => categoryOf.get(text))
          .find(Boolean),
      ),
    );
  };
  expect((await categories()).size).toBeGreaterThan(1);
  const nuts = screen
    .getAllByTestId('product-card')
    .find((card) => within(card).queryByText(fixtureProducts.countdownDeal.title))!;
  // The product costs 29,900 won. The cash back is about 20% of the price.
  within(nuts).getByText('6,000P');
  await act(async () =>
    fireEvent.press(within(nuts).getByText(fixtureProducts.countdownDeal.title)),
  );
  await waitForScreen('ProductDetailScreen', { dealProductId: expect.any(String) });
  act(() => navigationRef.goBack());
  await press('생활');
  await waitFor(async () => expect([...(await categories())]).toEqual([5]));
  await press('자세히 알아보기');
  await waitForScreen('CashbackExplainScreen');
});

test('the cash-back list continues with other products when there are no more time deals', async () => {
  await signInForTest(backend, { phoneNumber });
  const numbers = Array.from({ length: 70 }, (_, index) => index);
  const getTimeDealItems = jest.spyOn(BackendApis, 'getTimeDealItems');
  getTimeDealItems.mockImplementation(
    async (_type, start = 0, _later, _category, _limit, requestedNumbers = []) => ({
      status: 200,
      itemIndexes: numbers,
      data: (start ? requestedNumbers : numbers.slice(0, 32)).map((index) => ({
        _id: `${index}`,
        itemTitle: `상품 ${index}`,
      })),
    }),
  );
  const getCashbackDealItems = jest.spyOn(BackendApis, 'getCashbackDealItems');
  getCashbackDealItems.mockResolvedValueOnce({
    status: 200,
    data: [{ _id: 'other', itemTitle: '배' }],
  });
  getCashbackDealItems.mockResolvedValue({ status: 200, data: [] });
  await openScreen({ DailyCheckInCashBackDealScreenRouter });
  await screen.findByText('상품 0');
  for (const _ of [1, 2, 3])
    await act(async () => screen.UNSAFE_getByType(FlashList).props.onEndReached());
  expect(
    getTimeDealItems.mock.calls.map(([, , , , , requestedNumbers]) => requestedNumbers),
  ).toEqual([[], numbers.slice(32, 64), [], []]);
  expect(getCashbackDealItems.mock.calls).toEqual([[64], [96]]);
  await waitFor(() =>
    expect(JSON.stringify(screen.UNSAFE_getByType(FlashList).props.data)).toContain('배'),
  );
});

test('shows a retry button instead of 0 points when the balance fails to load', async () => {
  await backend.callLocalApi('rules', { path: '/users/daily-check-in', status: 500 });
  await openShop(70);
  await screen.findByText('불러오지 못했어요.');
  expect(screen.queryByText('0 P')).toBeNull();
  expect(screen.queryByText('금액 부족')).toBeNull();
  await backend.call('DELETE', '/__local/rules');
  await press('다시 시도');
  await screen.findByText('70 P');
});

test('a user can exchange points for water even if the balance fails to load', async () => {
  for (const path of ['/users/daily-check-in', '/users/daily-check-in-history'])
    await backend.callLocalApi('rules', { path, status: 500 });
  await openShop(70, { farm });
  await screen.findByText('불러오지 못했어요.');
  screen.getByLabelText('물 120g 교환하기');
  await press('물 10g 교환하기');
  await screen.findByText('그로비오 물 구매 완료');
});

test('the categories appear only when the row above them has loaded', async () => {
  await signInForTest(backend, { phoneNumber });
  await backend.callLocalApi('rules', { path: '/items/visited-deal-items-v2', hold: true });
  await openScreen({ DailyCheckInCashBackDealScreenV2 });
  await screen.findByText('자세히 알아보기');
  expect(screen.queryByText('생활')).toBeNull();
  await backend.call('DELETE', '/__local/rules');
  await screen.findByText('생활');
});

test.each([
  ['hides', 2, 0],
  ['shows', 3, 1],
])('%s the row of recently viewed products if there are %i', async (_label, count, rows) => {
  await signInForTest(backend, { phoneNumber });
  const getVisitedTimeDealItemsV2 = jest
    .spyOn(BackendApis, 'getVisitedTimeDealItemsV2')
    .mockResolvedValue({
      status: 200,
      // `_id` is the deal's id, and `itemId` is the product's id.
      data: Array.from({ length: count }, (_, index) => ({
        _id: `deal ${index}`,
        itemId: `apple ${index}`,
        itemTitle: `사과 ${index}`,
      })),
    });
  await openScreen({ DailyCheckInCashBackDealScreenV2, ProductDetailScreen: null });
  await screen.findAllByTestId('product-card');
  await waitFor(() => expect(getVisitedTimeDealItemsV2).toHaveBeenCalled());
  await act(async () => {});
  expect(screen.queryAllByText('최근 조회하신 상품을 구매해도 캐시백이!')).toHaveLength(rows);
  if (!rows) return;
  await press('사과 1');
  await waitForScreen('ProductDetailScreen', { itemId: 'apple 1' });
});
