/*
 * Runs the product page against a test backend and checks what a user can reach and read on it.
 * Every test starts with `visit`, which signs in, opens the page for one fixture product and waits
 * until its content is there. The tests then press texts, read the screen or look at the requests
 * that the backend received. The expected values come from the same fixtures that name the
 * product, so changing a fixture's text doesn't break them.
 */
import { FlashList } from '@shopify/flash-list';
import { act, screen, waitFor } from '@testing-library/react-native';
import type { Product } from '../../backend/seeds/Product';
import { fixtureProducts } from '../../backend/seeds/productList';
import { findSeller } from '../../backend/seeds/sellerList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import type { AddressInfo } from '../net/records/UserInfo';
import { autoDismissDialogs, press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { sharedClock } from '../ui/timers/sharedClock';
import { ExchangeRefundScreen } from './notices/ExchangeRefundScreen';
import { RequiredInfoScreen } from './notices/RequiredInfoScreen';
import { ProductDetailScreen } from './ProductDetailScreen';

const backend = testBackend();

/**
 * The tests read the contents of the two notice screens, so these need real components. For the
 * screens with null that a test opens, the name and the params are compared instead.
 */
const screens = {
  Home: null,
  ProductDetailScreen,
  ExchangeRefundScreen,
  RequiredInfoScreen,
  ItemQuestionScreen: null,
  ReviewScreen: null,
  SellerItemsScreen: null,
  ShippingAddress: null,
};
const pageOf = ({ _id }: Product) => ({ itemId: _id, isFrom: 'list', enteringComponent: 'door' });
const goBack = () => act(async () => navigationRef.goBack());
/**
 * Returns the text that is rendered directly after `title`. The title must match a whole text, and
 * it must already be on the screen: otherwise `indexOf` gives -1 and the result is the first text
 * of the screen.
 */
const findNextTo = (title: string) => {
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  return texts[texts.indexOf(title) + 1];
};

async function visit(product: Product) {
  // Stops the countdowns of the teams.
  jest.spyOn(sharedClock, 'subscribe').mockReturnValue(() => {});
  // The user has to be signed in before the page renders for the first time.
  await signInForTest(backend);
  await openScreen(screens, 'ProductDetailScreen', pageOf(product));
  await screen.findByText('상품정보제공고시');
}
const { fastArrival: water, shipsToday: shipsTodayProduct, soldOut, linkOnly } = fixtureProducts;
const seller = findSeller(water.sellerId)!;

test('opens the screens that the product page links to', async () => {
  await visit(water);
  // A string has to match the whole text, while a pattern can match a part. The pattern with the
  // comma fits a count such as "(1,234)", so the fixture needs at least a thousand ratings.
  for (const [words, name, params] of [
    [/^상품 문의 \(\d+\)$/, 'ItemQuestionScreen', { productId: water._id }],
    ['전체보기', 'ReviewScreen', { itemId: water._id, numberOfReview: water.reviewCount }],
    [/구매후기 전체보기$/, 'ReviewScreen', { itemId: water._id }],
    [/^\(\d,\d+\)$/, 'ReviewScreen', { itemId: water._id }],
    ['상품 더보기', 'SellerItemsScreen', { sellerInfo: { sellerId: seller._id }, isFrom: 'list' }],
    ['등록', 'ShippingAddress', { changeAddressFrom: 'baroArrive' }],
  ] as const) {
    await press(words);
    await waitForScreen(name, params);
    // The next row looks for its words on the product page again.
    await goBack();
  }
});

test('shows information about the seller, the product and the delivery', async () => {
  await visit(water);
  await press('배송/교환/반품/판매자 안내');
  await screen.findByText('판매자 정보');
  expect(
    ['상호/대표', '전화 번호', '이메일', '주소', '통신판매업 신고번호', '사업자 번호'].map(
      findNextTo,
    ),
  ).toEqual([
    seller.displayName,
    seller.contactNumber,
    seller.email,
    seller.address,
    seller.mailOrderBusinessNumber,
    seller.businessRegistrationNumber,
  ]);
  await goBack();
  await press('상품정보제공고시');
  await screen.findByText('품명 및 모델명');
  expect(findNextTo('품명 및 모델명')).toBe(water.title);
  expect(findNextTo('A/S 전화번호')).toBe(seller.contactNumber);
  await goBack();

  const home = { postcodeAddress: '서울 마포구 월드컵북로 400 상암동' } as AddressInfo;
  act(() => UserStore.setUserDefaultOrderAddressInfo(home));
  // Only the first three words of the address remain: "400 상암동" becomes "...".
  await screen.findByText(/^\(서울 마포구 월드컵북로 \.{3}\) 도착기준$/);
  screen.getByText('변경');
  await press('바로도착 배송안내');
  expect(findNextTo('오전 11시 30분 이전')).toBe('당일 밤 12시 전');
  expect(findNextTo('오후 15시 30분 이전')).toBe('익일 밤 12시 전');
  await press('확인');
  await waitFor(() => expect(Boolean(screen.queryByText('오전 11시 30분 이전'))).toBe(false));
});

test("explains the seller's badges", async () => {
  await visit(shipsTodayProduct);
  await press('굿서비스');
  screen.getByLabelText(/구매자를 잘 챙기는 스토어/);
  await press('다이아');
  screen.getByLabelText(/다이아는 가장 많이 찾는 스토어/);
});

test('hides the purchase buttons of a sold-out product', async () => {
  // Must come before `visit`, because the alert already appears while the page opens.
  const alertTexts = autoDismissDialogs();
  await visit(soldOut);
  expect(alertTexts.mock.lastCall![0]).toBe('주문 불가 안내');
  expect(screen.queryByText(/구매하기$|팀구매 열기/)).toBeNull();
});

test("tells the user if a product's teams can be joined only by a link", async () => {
  await visit(linkOnly);
  await screen.findByText(/공유 링크로만 참여 가능해요/);
  await screen.findByText('혼자 구매하기');
});

test('loads the related products when the user scrolls down', async () => {
  await visit(linkOnly);
  const findRelatedQuery = async () =>
    (await backend.requests('/bff/graphql'))
      .map(({ body }) => body as { query: string; variables: object })
      .find(({ query }) => query.includes('relatedCatalogs'));
  // Without this check, the test would also pass if the page loaded the related products at once.
  expect(await findRelatedQuery()).toBeUndefined();
  const nativeEvent = { contentOffset: { x: 0, y: 700 } };
  // Nothing really scrolls in the test renderer, so the list's handler is called directly with the
  // one field that the event needs here.
  await act(async () =>
    screen.UNSAFE_getByType(FlashList).props.onScroll?.({ nativeEvent } as never),
  );
  await waitFor(async () =>
    expect((await findRelatedQuery())?.variables).toMatchObject({
      productId: linkOnly._id,
      minimumCategoryId: expect.any(Number),
    }),
  );
});
