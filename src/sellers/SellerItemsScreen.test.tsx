/*
 * Runs the seller screens against a test backend, from sign-in to the requests that reach the
 * server. Most tests first add rules that replace the answer for a path, then open a screen, press
 * its texts, and check both what is displayed and what was sent. A rule with `times: 1` answers
 * one request, so the order in which requests are made matters. The last test renders the profile
 * and the coupon guide directly, without a screen or a sign-in.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { repurchaseCouponFieldsOf } from '../../backend/payments/afterPayment';
import { products } from '../../backend/seeds/productList';
import { sellers } from '../../backend/seeds/sellerList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { answerDialog, press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { SellerCouponGuide } from './SellerCouponGuide';
import { SellerItemsScreen } from './SellerItemsScreen';
import { SellerProfile } from './SellerProfile';
import { SellerReviewsScreen } from './SellerReviewsScreen';

/**
 * Shared by all tests below that need a server.
 */
const backend = testBackend();

/** A seller who gives a coupon with each purchase. */
const seller = sellers.find(
  (each) =>
    repurchaseCouponFieldsOf(each).didAgreeIssuingCoupon &&
    products.some(({ sellerId }) => sellerId === each._id),
)!;

// Each row gives the coupon's seller, the two texts expected in the guide, and the number of
// products expected to have the coupon label. The visited seller stays the same, so only the
// coupon's `sellerId` decides the outcome.
test.each([
  [
    "of this seller applies to the seller's deals",
    seller._id,
    ['24시간 안에', '쿠폰 사용 가능!'],
    2,
  ],
  ["of another seller doesn't apply", 'other', ['상품 구매시', '쿠폰 즉시 발급'], 0],
])('a coupon %s', async (_label, sellerId, texts, dealsWithCoupon) => {
  // It expires 3,600,000 ms, or one hour, from now, so it is still valid during the test. An
  // expired coupon would be ignored by the screen and the first row would fail.
  const coupon = {
    _id: 'coupon',
    couponInfo: { discountType: 'amount', value: 1000 },
    condition: { type: 'bySeller', sellerId },
    expiresAt: new Date(Date.now() + 3_600_000),
  };
  await backend.callLocalApi('rules', {
    path: '/users/coupons',
    body: { status: 200, data: [coupon] },
  });
  // One product has its deal in `dealType`, one in `attachedDealType`, and one has no deal. The
  // first two qualify for the label, which gives the 2 in the first row and covers both fields.
  const data = [
    { _id: 'hour', dealType: 'timeDeal' },
    { _id: 'brand', attachedDealType: 'newBrandDeal' },
    { _id: 'usual' },
  ].map((item) => ({ ...item, teamPurchasePrice: 5000, individualPurchasePrice: 9000 }));
  await backend.callLocalApi('rules', {
    path: '/items/info-requests',
    body: { status: 200, data },
  });
  await signInForTest(backend);
  // The coupon must be in the store before the screen opens, so that the guide is in its final
  // state from the start.
  await waitFor(() => expect(UserStore.couponsInfo).toHaveLength(1));
  const screens = { Home: null, SellerItemsScreen, SellerReviewsScreen: null };
  await openScreen(screens, 'SellerItemsScreen', { sellerId: seller._id });
  for (const text of texts) await screen.findByText(text);
  // All three products must be on screen before the labels are counted. Otherwise the expected 0
  // of the second row could pass on an empty list.
  await waitFor(() => expect(screen.getAllByTestId('product-card').length).toBe(3));
  expect(screen.queryAllByText('더블할인가')).toHaveLength(dealsWithCoupon);
  expect(screen.getAllByText(seller.displayName).length).toBeGreaterThan(0);
  // Pressing any text of the guide opens the explanation, since the whole guide is one button.
  await press(texts[0]!);
  await screen.findByText('판매자 쿠폰은 어떻게 쓰나요?');
  fireEvent.press(screen.getByLabelText('닫기'));
  await waitFor(() =>
    expect(Boolean(screen.queryByText('판매자 쿠폰은 어떻게 쓰나요?'))).toBe(false),
  );
  // This is the label of the review count in the profile, which opens the reviews with the loaded
  // seller as a parameter.
  await press('후기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'SellerReviewsScreen',
    params: { sellerInfo: { _id: seller._id } },
  });
});

test('offers notifications after following a seller', async () => {
  await signInForTest(backend);
  const path = '/users/sellers-info';
  // Takes the real answer as a base, so that only the number of followers differs from what the
  // server would send.
  const response = await backend.call('GET', `/backend${path}?sellerId=${seller._id}`);
  // Uses a small number of followers. Large numbers are abbreviated, which would hide the additional follower.
  const body = { ...response, data: { ...response.data, followersNum: 5 } };
  // Only the first load gets 5 followers. Later requests reach the real data, which `followed`
  // relies on.
  await backend.callLocalApi('rules', { path, body, times: 1 });
  await openScreen({ Home: null, SellerItemsScreen }, 'SellerItemsScreen', {
    sellerId: seller._id,
  });
  // Reads the count from the server, independently of the count that the screen keeps in its
  // cache.
  const followed = async () => {
    const { data } = await backend.call(
      'GET',
      `/backend/users/sellers-info?sellerId=${seller._id}`,
    );
    return data.followersNum;
  };
  await screen.findByText('팔로우');
  // Must come after the screen has loaded. An earlier call would use up the single answer with 5
  // followers, and the screen would then show the real count.
  const previousCount = await followed();
  await press('팔로우');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  // The sheet appears on the press of the follow button, so it can be answered right away.
  await press('이벤트 소식을 들을래요');
  await waitFor(() => expect(UserStore.userInfo.alarmingSellerIds).toEqual([seller._id]));
  const [alarm] = await backend.waitForRequests('/users/sellers/followalarmagree');
  expect(alarm!.body).toEqual({ sellerId: seller._id, alarmDiff: 1 });
  // Compares the server's own count before and after, because the screen started from the replaced
  // value of 5.
  await waitFor(async () => expect(await followed()).toBe(previousCount + 1));
  // The cached count goes from 5 to 6 without loading the seller again.
  await screen.findByText('6');
  await waitFor(() => expect(Boolean(screen.queryByText('이벤트 소식을 들을래요'))).toBe(false));
  expect(alert).not.toHaveBeenCalled();
  // Unfollowing must clear both lists of the user, although the notifications were turned on in a
  // separate step.
  await press('팔로우 중');
  await screen.findByText('팔로우');
  await waitFor(() => expect(UserStore.userInfo.alarmingSellerIds).toEqual([]));
  expect(UserStore.userInfo.followingSellerIds).toEqual([]);
  await screen.findByText('5');
});

// The last column is the label that the product screen should receive when a product is opened. It
// differs only because of `isFromGrovio`.
test.each([
  ['an ordinary visit', {}, 'ItemScreen_SellerItem_SeeMore'],
  ['a visit from the farming game', { isFromGrovio: true }, 'GrovioPurchaseScreen'],
])(
  'during %s, loads more products if the first products are sold out',
  async (_label, params, label) => {
    await signInForTest(backend);
    // More than 24 products are needed, because the screen asks for 24 at a time and a smaller
    // seller would have no second page.
    const large = sellers.find(
      ({ _id }) => products.filter(({ sellerId }) => sellerId === _id).length > 24,
    )!;
    const path = '/items/info-requests';
    const soldOutItem = { _id: 'gone', itemTitle: '다 팔린 상품', soldOut: true };
    const left = { _id: 'left', itemTitle: '남은 상품' };
    // The first page holds nothing but a sold-out product, so it is empty after filtering. The
    // next rule answers the requests after it.
    await backend.callLocalApi('rules', {
      path,
      body: { status: 200, data: [soldOutItem] },
      times: 1,
    });
    await backend.callLocalApi('rules', { path, body: { status: 200, data: [left] } });
    const screens = { Home: null, SellerItemsScreen, ProductDetailScreen: null };
    await openScreen(screens, 'SellerItemsScreen', {
      sellerId: large._id,
      ...params,
    });
    // No scrolling happens before this, so the product can appear only if the list goes on to the
    // second page by itself.
    const product = await screen.findByText('남은 상품');
    expect(screen.queryByText('다 팔린 상품')).toBeNull();
    await act(async () => fireEvent.press(product));
    expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
      itemId: 'left',
      initialComponent: label,
    });
    const { data } = await backend.call('GET', `/backend/users/sellers-info?sellerId=${large._id}`);
    const ids = data.sellerItemStats.items.map(({ itemId }: { itemId: string }) => itemId);
    const requests = (await backend.waitForRequests(path, 2)) as { body: { itemIds: string[] } }[];
    // The products must be requested in the seller's order and without gaps: positions 0 to 23,
    // then 24 to 47. With fewer than 48 products the second request is just shorter.
    expect(requests.slice(0, 2).map(({ body }) => body.itemIds)).toEqual([
      ids.slice(0, 24),
      ids.slice(24, 48),
    ]);
  },
);

test("shows an error if a seller can't be loaded or followed", async () => {
  await signInForTest(backend);
  const path = '/users/sellers-info';
  // Fails once, so that the retry button appears and its request then succeeds.
  await backend.callLocalApi('rules', { path, status: 500, times: 1 });
  const screens = { Home: null, SellerItemsScreen };
  await openScreen(screens, 'SellerItemsScreen', { sellerId: seller._id });
  await press('다시 시도');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  // Refuses both following and the change of notifications. The seller's own data has a different
  // path, so the screen stays loaded.
  await backend.callLocalApi('rules', { path: '/users/sellers/*', body: { status: 400 } });
  await press('팔로우');
  // Index 1 is the message, because the title at index 0 is empty.
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch(/^팔로우 중 오류/));
  await answerDialog('확인');
  // The sheet is open even though following failed, since it doesn't wait for the result. This
  // leads to the second error.
  await press('이벤트 소식을 들을래요');
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch(/^알림 기능 설정 중 오류/));
});

test('loads older reviews of a seller when the user reaches the end of the list', async () => {
  await signInForTest(backend);
  const path = '/users/sellers/reviews/info-requests';
  // Uses the text as the id too, so each review needs a different text.
  const review = (text: string, createdAt: string) => ({ _id: text, text, createdAt });
  const response = (data: object[]) =>
    backend.callLocalApi('rules', { path, body: { status: 2000, data }, times: 1 });
  // The two single answers are the newest page and the older page. The empty page after them ends
  // the list.
  await response([review('새 후기', '2026-05-03'), review('지난 후기', '2026-05-02')]);
  await response([review('옛 후기', '2026-04-01')]);
  await backend.callLocalApi('rules', { path, body: { status: 2000, data: [] } });
  const sellerInfo = { _id: seller._id };
  // Two of the three items are on sale, and a score of 6750 from 1500 ratings gives the 4.5 stars
  // checked below.
  const sellerItemStats = {
    items: [{}, {}, { soldOut: true }],
    totalOrderQuantity: 1234,
    totalRatingCount: 1500,
    totalRatingScore: 6750,
  };
  const sellerWithName = {
    ...sellerInfo,
    sellerDisplayName: '들찬농장',
    followersNum: 3,
    sellerItemStats,
  };
  await backend.callLocalApi('rules', {
    path: '/users/sellers-info',
    body: { status: 200, data: sellerWithName },
  });
  await openScreen({ Home: null, SellerReviewsScreen }, 'SellerReviewsScreen', { sellerInfo });
  await screen.findByText('지난 후기');
  // Calls the list's handler directly in place of a real scroll to the end.
  await act(async () => screen.UNSAFE_getByType(NonRecyclingList).props.onEndReached?.());
  await screen.findByText('옛 후기');
  for (const text of ['2', '1,234', '3', '(1,500)']) screen.getByText(text);
  screen.getByLabelText('별점 4.5점');
  const [, next] = await backend.waitForRequests(path, 2);
  // The next page is requested by the date of the last review already loaded, here 2026-05-02 and
  // not the newer 2026-05-03.
  expect(next!.body).toEqual({ sellerId: seller._id, createdAt: '2026-05-02' });
});

// Of the four items, one is sold out and one is secret, which leaves 2. The rating is 20 / 5 = 4
// stars.
test("a seller's profile counts neither sold-out nor secret products", () => {
  const items = [{}, {}, { soldOut: true }, { characteristicItem: { isSecretItem: true } }];
  const sellerItemStats = {
    items,
    totalOrderQuantity: 7,
    totalRatingCount: 5,
    totalRatingScore: 20,
  };
  // The cast allows a seller with only the fields that the profile reads.
  const block = {
    seller: { _id: 'farm', sellerDisplayName: '들찬농장', followersNum: 3, sellerItemStats },
    isFollowing: false,
    isChanging: false,
    onFollow: jest.fn(),
    onOpenReviews: jest.fn(),
  } as never as Parameters<typeof SellerProfile>[0];
  render(
    <>
      <SellerProfile {...block} />
      <SellerCouponGuide amount={3000} hasCoupon={false} onPress={jest.fn()} />
    </>,
  );
  screen.getByLabelText('별점 4점');
  // Collects the texts in the order in which they are rendered, so the check also covers which
  // number belongs to which label.
  const texts = screen.getAllByText(/./).map(({ props }) => String(props.children));
  const counts = ['2', '상품', '7', '주문량', '3', '팔로워', '5', '후기'];
  // The last 11 texts are four pairs of number and label plus three texts of the guide. The name,
  // the rating and the follow button come earlier and are left out.
  expect(texts.slice(-11)).toEqual([...counts, '상품 구매시', '3,000원', '쿠폰 즉시 발급']);
});
