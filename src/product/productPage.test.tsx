import { waitFor, within } from '@testing-library/react-native';
import { variantGroupOf } from '../../backend/catalog/variantGroups';
import { assignedDealOf, deals } from '../../backend/deals/dealDefinitions';
import type { Product } from '../../backend/seeds/Product';
import { fixtureProducts, products } from '../../backend/seeds/productList';
import { findSeller } from '../../backend/seeds/sellerList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { createProductLink, getProductTitles, type Phone } from '../app/buyInTest';
import { createPhone, textOf } from '../app/phoneInTest';
import { won } from '../text/won';

const backend = testBackend();

async function openProduct(phone: Phone, product: Product, params?: object) {
  phone.open(createProductLink(product, params));
  await waitForProduct(phone, product);
}
const waitForProduct = (phone: Phone, { title }: Product) =>
  waitFor(() => expect(getProductTitles(phone)).toEqual([title]));
const page = (phone: Phone) => phone.view().queryAllByTestId('product-page').map(textOf).join();
const waitForPageText = (phone: Phone, text: string) =>
  waitFor(() => expect(page(phone).includes(text)).toBe(true));
const isClosed = (phone: Phone) => waitFor(() => expect(page(phone)).toBe(''));
const query = { path: '/bff/graphql', operation: 'ProductDetailScreenQueryQuery' };
afterEach(() => jest.restoreAllMocks());

test.each<[keyof typeof fixtureProducts, string[], string[]]>([
  ['countdownDeal', ['타임특가', '6,000원 즉시 할인'], []],
  ['brandDeal', ['들찬농장', '할인가'], []],
  ['fastArrival', ['밤 12시 전', '모든 상품 무료배송'], ['지금 주문 시']],
  ['paidShipping', ['* 도서산간 배송비 5,000원'], []],
  ['withoutReviews', ['상품정보'], ['구매후기']],
  ['withoutSeller', ['구매후기', '상품정보'], ['상품 더보기']],
  ['for100Won', ['100원'], ['쿠폰가']],
])('the page of the product "%s" shows the texts %j', async (name, expectedText, absentText) => {
  const phone = await createPhone(backend);
  await openProduct(phone, fixtureProducts[name]);
  for (const text of expectedText) await waitForPageText(phone, text);
  for (const text of absentText) expect(page(phone)).not.toContain(text);
});

test.each([
  ['a guest', undefined, '모든 상품 무료배송(제주·도서산간 추가)'],
  ['a member in Seoul', '01011112222', '모든 상품 무료배송'],
  ['a member on Jeju', '01033334444', '배송비 3,000원(제주·도서산간)'],
])('shows the shipping fee to %s', async (_label, phoneNumber, expectedCost) => {
  const phone = await createPhone(backend, phoneNumber ? { phoneNumber } : undefined);
  await openProduct(phone, fixtureProducts.longTitle);
  await waitForPageText(phone, expectedCost);
  // Until the user's address has loaded, the page mentions the surcharge for islands.
  await waitFor(() => expect(page(phone).includes('제주')).toBe(expectedCost.includes('제주')));
});

test.each([
  ['a missing product', { body: { data: { holidays: [], product: null } } }],
  ['a connection that keeps dropping', { drop: true }],
])('%s closes the page with a message', async (_label, dialogButton) => {
  await backend.callLocalApi('rules', { ...query, ...dialogButton });
  const phone = await createPhone(backend);
  phone.open(createProductLink(fixtureProducts.longTitle));
  await phone.waitForMessage('잠시 문제가 발생했어요.');
  await isClosed(phone);
});

test('shows the sale price when the sale starts, even after a failed request', async () => {
  const deal = deals.find(({ name }) => name === 'ten-minutes')!;
  const product = products.find((each) => assignedDealOf(each) === deal && !each.soldOut)!;
  const untilOpening = Date.parse('2030-01-01T20:00:00+09:00') - Date.now();
  // Shortens the random delay before a retry.
  jest.spyOn(Math, 'random').mockReturnValue(0);
  setDateOffset(untilOpening - 120_000);
  const phone = await createPhone(backend, { phoneNumber: '01011112222' });
  await openProduct(phone, product, { type: deal.type, enteringComponent: 'TenMinDealScreen' });
  await phone.waitForMessage('아직 오픈 전이에요!');
  const price = won(variantGroupOf(product, deal).minTeamPurchasePrice);
  expect(page(phone)).not.toContain(price);

  await backend.callLocalApi('rules', { ...query, status: 500, times: 1 });
  setDateOffset(untilOpening);
  await waitForPageText(phone, price);
});

test('shows the rest of the page if the holidays and the teams fail to load', async () => {
  const product = products.find((each) => each.isTodayDeparture && !each.deal && !each.soldOut)!;
  const phone = await createPhone(backend);
  await openProduct(phone, product);
  await waitForPageText(phone, '발송됩니다');
  const question = (await backend.requests(query.path)).find(({ body }) =>
    JSON.stringify(body).includes(query.operation),
  )!;
  const { data } = await backend.call('POST', query.path, question.body);
  const { originalVariantGroup } = data.product.variantGroups;
  originalVariantGroup.variants[0].grovioWaterReward = null;
  data.product.teamDeals = null;
  const variant = ['product', 'variantGroups', 'originalVariantGroup', 'variants', 0];
  const missingFields = [['holidays'], ['product', 'teamDeals'], [...variant, 'grovioWaterReward']];
  const errors = missingFields.map((path) => ({ message: 'timeout', path }));
  await backend.callLocalApi('rules', {
    ...query,
    body: { data: { ...data, holidays: null }, errors },
  });
  phone.pressBack();
  await isClosed(phone);

  await openProduct(phone, product);
  await waitForPageText(phone, '도착 예상');
  for (const text of ['발송됩니다', '팀이 없어요']) expect(page(phone)).not.toContain(text);
});

test('a product opens even if the connection drops during the first request', async () => {
  await backend.callLocalApi('rules', { ...query, drop: true, times: 1 });
  const phone = await createPhone(backend);
  phone.open(createProductLink(fixtureProducts.longTitle));
  await waitForProduct(phone, fixtureProducts.longTitle);
});

test('offers a retry if an error has removed the deal price', async () => {
  const path = ['product', 'variantGroups', 'dealVariantGroup'];
  const data = { holidays: [], product: { variantGroups: { dealVariantGroup: null } } };
  const body = { data, errors: [{ message: 'timeout', path }] };
  await backend.callLocalApi('rules', { ...query, body, times: 1 });
  const phone = await createPhone(backend);
  phone.open(createProductLink(fixtureProducts.longTitle));
  await phone.waitForMessage('화면을 불러오지 못했어요');
  await phone.press('다시 시도');
  await waitForProduct(phone, fixtureProducts.longTitle);
});

const shared = ({ _id }: Product) =>
  `zumivo://appLink/?shareType=itemShare&zumivoItemId=${_id}&zumivoInvitorId=friend`;
test('a shared link opens its product, at a cold start and on top of an open page', async () => {
  const { longTitle, twentyPictures } = fixtureProducts;
  const phone = await createPhone(backend);
  phone.open(shared(longTitle));
  await waitForProduct(phone, longTitle);

  await phone.press('쿠폰 받기 →');
  await phone.find('휴대폰 번호로 계속하기');
  // Moves the clock, because a second link within three seconds would count as a duplicate.
  setDateOffset(3000);
  for (let time = 0; time < 2; time++) phone.openLink(shared(twentyPictures));
  await waitForProduct(phone, twentyPictures);
  expect(phone.findAll('휴대폰 번호로 계속하기')).toEqual([]);
  const usages = await backend.waitForRequests('/users/link-usages', 2);
  expect(usages.map(({ body }) => body)).toMatchObject(
    [longTitle, twentyPictures].map(({ _id }) => ({
      action: 'received',
      paramsInfo: { zumivoItemId: _id, zumivoInvitorId: 'friend' },
    })),
  );

  phone.pressBack();
  await waitForProduct(phone, longTitle);
  phone.pressBack();
  await isClosed(phone);
});

test('opens the page of a harvested crop only for users who come from the farming game', async () => {
  const { farmHarvest } = fixtureProducts;
  const phone = await createPhone(backend);
  phone.open(createProductLink(farmHarvest));
  await phone.waitForMessage('그로비오 안내');
  await isClosed(phone);
  phone.close();

  await openProduct(phone, farmHarvest, { initialComponent: 'Grovio_Harvest' });
  await waitForPageText(phone, '상품정보');
  for (const text of ['배송비', '무료배송']) expect(page(phone)).not.toContain(text);
});

test('opens a recommended product on top of the cart sheet', async () => {
  const phone = await createPhone(backend, {});
  await openProduct(phone, fixtureProducts.longTitle, {
    initialComponent: 'Brand_Week_Sep2025_Top10',
  });
  await phone.press('장바구니 담기');
  await phone.waitForMessage('장바구니에 상품을 담았어요!');
  const [name] = getProductTitles(phone);
  const sheet = phone.view().getByLabelText('장바구니에 담았어요');
  await phone.tap(
    await within(sheet)
      .findAllByTestId('product-card')
      .then(([card]) => card!),
  );
  await waitFor(() => expect(getProductTitles(phone)).not.toContain(name));
  phone.pressBack();
  await phone.waitForMessage('장바구니에 상품을 담았어요!');
});

test('a sold-out product shows a message, but its page does not close', async () => {
  const phone = await createPhone(backend);
  phone.open(createProductLink(fixtureProducts.soldOut));
  await phone.answerDialog('주문 불가 안내');
  await waitForProduct(phone, fixtureProducts.soldOut);
});

test('shows a member the price with their coupon', async () => {
  const half = {
    _id: 'half',
    expiresAt: new Date(Date.now() + 86_400_000),
    couponInfo: { discountType: 'percentage', value: 0.5, maxDiscountAmount: 3000 },
  };
  await backend.callLocalApi('rules', {
    path: '/users/coupons',
    body: { status: 200, data: [half] },
  });
  const phone = await createPhone(backend, {});
  await openProduct(phone, fixtureProducts.longDescription);
  await waitForPageText(phone, '쿠폰가42,900원');
});

test('a page still shows its coupons when the user returns from another product', async () => {
  const phone = await createPhone(backend, {});
  await openProduct(phone, fixtureProducts.fastArrival);
  const coupons = '최대 1,000원 할인쿠폰 받기';
  await waitForPageText(phone, coupons);

  // The coupons of the second product arrive after the user has returned to the first.
  const path = '/users/seller-item-coupon';
  const previousCount = (await backend.waitForRequests(path)).length;
  await backend.callLocalApi('rules', { path, hold: true });
  // Moves the clock, because a second link within three seconds would count as a duplicate.
  setDateOffset(3000);
  phone.openLink(shared(fixtureProducts.longTitle));
  await waitForProduct(phone, fixtureProducts.longTitle);
  await waitFor(async () => expect(await backend.requests(path)).toHaveLength(previousCount + 1));
  phone.pressBack();
  await waitForProduct(phone, fixtureProducts.fastArrival);
  await backend.clearRules();
  await backend.waitForRequests(path, previousCount + 1);
  await waitForPageText(phone, coupons);
  await waitFor(async () => {
    const visits: { method: string; body: { itemId: string } }[] = await backend.callLocalApi(
      'requests?path=/users/visits',
    );
    const visited = visits.filter(({ method }) => method === 'POST').map(({ body }) => body.itemId);
    const { fastArrival, longTitle } = fixtureProducts;
    expect(visited).toEqual([fastArrival, longTitle, fastArrival].map(({ _id }) => _id));
  });
});

const wish = { path: '/bff/graphql', operation: 'useCreateWishProductMutation' };
const heart = (phone: Phone) => phone.find(/찜하기/, 'checkbox');
test("a guest's wish is still there after a restart", async () => {
  await backend.callLocalApi('rules', { ...wish, hold: true });
  const phone = await createPhone(backend);
  await openProduct(phone, fixtureProducts.longTitle);
  await phone.tap(await heart(phone));
  await waitFor(async () => expect(await heart(phone)).toBeChecked());
  await backend.clearRules();
  await waitFor(async () => {
    const { body, status } = (await backend.callLocalApi('requests?path=/bff/graphql')).findLast(
      ({ body: { query: text } }: { body: { query: string } }) => text.includes(wish.operation),
    );
    expect([body.query.length > 0, status]).toEqual([true, 200]);
  });

  phone.close();
  await openProduct(phone, fixtureProducts.longTitle);
  await waitFor(async () => expect(await heart(phone)).toBeChecked());
});

test('rolls back a wish that the backend refuses', async () => {
  await backend.callLocalApi('rules', { ...wish, hold: true });
  const phone = await createPhone(backend);
  await openProduct(phone, fixtureProducts.linkOnly);
  await phone.tap(await heart(phone));
  await waitFor(async () => expect(await heart(phone)).toBeChecked());
  await backend.clearRules();
  await waitFor(async () => expect(await heart(phone)).not.toBeChecked());
});

test('hides a blocked review, even after a restart', async () => {
  const phone = await createPhone(backend, {});
  await openProduct(phone, fixtureProducts.fastArrival);
  const firstText = '재구매입니다.';
  await waitForPageText(phone, firstText);
  expect(phone.findAll('신고/차단')).toHaveLength(3);

  const path = '/users/block-review';
  await backend.callLocalApi('rules', { path, drop: true });
  const block = async () => {
    await phone.tap(phone.findAll('신고/차단')[0]!);
    await phone.answerDialog('신고 혹은 차단 하시겠습니까?', '차단하기');
  };
  await block();
  await phone.answerDialog('차단되었는지 확인하지 못했어요');
  await waitForPageText(phone, firstText);

  await backend.waitForRequests(path, 2);
  await backend.clearRules();
  await block();
  await phone.answerDialog(/차단/);
  await waitFor(() => expect(page(phone)).not.toContain(firstText));
  expect(phone.findAll('신고/차단')).toHaveLength(3);

  phone.close();
  await openProduct(phone, fixtureProducts.fastArrival);
  await waitFor(() => expect(phone.findAll('신고/차단').length).toBe(3));
  expect(page(phone)).not.toContain(firstText);
});

test('asks a guest to sign in before sharing', async () => {
  const phone = await createPhone(backend);
  await openProduct(phone, fixtureProducts.longTitle);
  await phone.press('공유');
  await phone.waitForMessage('로그인 후 이용 가능합니다');
});

test('sends a complaint with the id of the product', async () => {
  const phone = await createPhone(backend, {});
  const { _id, sellerId, title } = fixtureProducts.longTitle;
  await openProduct(phone, fixtureProducts.longTitle);
  await phone.press(/^상품정보제공고시/);
  await phone.find('상품정보제공고시', 'header');
  phone.pressBack();
  await phone.press(/판매자 안내/);
  await phone.waitForMessage(findSeller(sellerId)!.displayName);
  phone.pressBack();

  await phone.press(/^상품 문의/);
  await phone.press('신고하기');
  await phone.waitForMessage(title);
  await phone.press('신고 분류를 선택해주세요');
  await phone.press('중복되어 등록된 상품', 'radio');
  await phone.type('신고 내용', '같은 상품이 또 있어요.');
  await phone.press('신고하기');
  await phone.waitForMessage('신고가 접수되었습니다');
  const [report] = await backend.waitForRequests('/users/feedback/item-report');
  expect(report!.body).toMatchObject({
    itemId: _id,
    reason: 'duplicate-item',
    message: '중복되어 등록된 상품;\n같은 상품이 또 있어요.',
  });
});
