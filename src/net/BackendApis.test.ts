import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { listMistakes } from '../../backend/requestMistakes';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from './BackendApis';
import { unusedEndpoints } from './endpoints/unusedEndpoints';
import type { OrderItemInfo } from './records/Order';
import type { AddressInfo as UserAddress } from './records/UserInfo';

const backend = testBackend();

interface Received {
  /** Method and address; the first folder tells the service. */
  request: string;
  body: string;
  headers: IncomingMessage['headers'];
}

type Reply = (response: ServerResponse) => void;

const json =
  (body: unknown, status = 200): Reply =>
  (response) =>
    response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
const page: Reply = (response) =>
  response.writeHead(200, { 'Content-Type': 'text/html' }).end('<html>');
const hangUp: Reply = (response) => response.destroy();

let nextResponse: Reply;
let arrived: (received: Received) => void;

const server = createServer(async (request, response) => {
  let body = '';
  for await (const part of request) body += part;
  arrived({ request: `${request.method} ${request.url}`, body, headers: request.headers });
  nextResponse(response);
});

beforeAll(async () => {
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  const { port } = server.address() as AddressInfo;
  for (const [key, value] of Object.entries(AppConfig)) {
    if (typeof value === 'string' && value.startsWith('http'))
      Object.assign(AppConfig, { [key]: `http://127.0.0.1:${port}${new URL(value).pathname}` });
  }
});
afterAll(() => new Promise((done) => server.close(done)));
beforeEach(() => {
  nextResponse = json({ status: 200 });
  arrived = () => {};
});

/** Runs a call and gives what the server received of it. */
async function sent(call: () => unknown): Promise<Received> {
  const received = new Promise<Received>((resolve) => {
    arrived = resolve;
  });
  await call();
  return received;
}

type Method = keyof typeof BackendApis;
const methods = Object.entries(BackendApis).flatMap(([name, method]) =>
  typeof method === 'function' ? [name as Method] : [],
);

/** Breaks an address when it is not encoded, or twice. */
const text = 'given &/?#+%é';
/** What those methods get that want anything else than texts. */
const specialArguments: { [Name in Method]?: unknown[] } = {
  getDailyCheckInQuizData: [true, [{ quizName: text }]],
  getItemInfoV2: [{ itemId: text }],
  getItemSearchResults: [{ query: text }],
  getRepurchaseItems: [{ loadNum: text }],
  getSpecificLatestGrovioInfo: [{ fieldsProjected: text }],
  getSpecificOngoingGrovioInfo: [{ fieldsProjected: text }],
  getUnitOptionById: [{ unitOptionId: text }],
  getUserOrderData: [{ days: text }],
  getUserOrderDataForAlternativeRecommendation: [{ days: text }],
  getViralUserAction: [{ code: text }],
  getVisibleOptionId: [{ unitOptionId: text }],
  handleBrowsingReward: [{ route: text }],
  questCompleteFromBrowsingCPCVAd: [{ subparam: text }],
  requestNicepayKakaopay: [{ name: text }],
  setOrderQuestionImages: [text, []],
  setOrderRefundImages: [text, []],
};
const call = (name: Method) =>
  (BackendApis[name] as (...args: unknown[]) => Promise<unknown>)(
    ...(specialArguments[name] ?? Array(16).fill(text)),
  );

test('what a method puts into an address arrives there whole', async () => {
  const broken = [];
  for (const name of methods) {
    const { request } = await sent(() => call(name));
    const { pathname, searchParams } = new URL(request.split(' ')[1]!, 'http://localhost');
    const parts = [...pathname.split('/').map(decodeURIComponent), ...searchParams.values()];
    const isBroken = (part: string) => /given|undefined/.test(part.replaceAll(text, ''));
    if (parts.some(isBroken)) broken.push(`${name}: ${request}`);
  }
  expect(broken).toEqual([]);
});

const record = '{}';
/** The names of what a method takes, without their defaults. What it takes apart is a record. */
function parametersOf(method: unknown) {
  const code = String(method).replace(/\s+/g, ' ');
  const [, listed = ''] = /^(\w+) ?=>/.exec(code) ?? /\((.*?)\)/s.exec(code)!;
  const names = listed.replace(/\{[^}]+\}/g, record).split(/,\s*/);
  return names.map((name) => name.replace(/ = .*/, '')).filter(Boolean);
}

/** Tells its name wherever it arrives. */
const named = (name: string) => [`given ${name}`];

/** A record that has whatever a method reads of it. */
const openRecord = (read: string[]) =>
  new Proxy({}, { get: (_, name: string) => read.push(name) && named(name) });

/** Asks with names in place of values, and tells where in the request each of them arrives. */
async function findArgumentPositions(name: Method) {
  const members: string[] = [];
  const parameters = parametersOf(BackendApis[name]);
  const args = parameters.map((each) => {
    if (each === record) return openRecord(members);
    return each === 'id' ? { value: named(each) } : named(each);
  });
  const { request, body, headers } = await sent(() => (BackendApis[name] as jest.Mock)(...args));
  const { pathname, searchParams } = new URL(request.split(' ')[1]!, 'http://localhost');
  const values = [
    ['the path', decodeURIComponent(pathname)],
    ...searchParams,
    ...Object.entries(JSON.parse(body || '{}')),
    ['id', headers['idempotency-key']],
    ['the token', headers.authorization],
  ].map(([position, value]) => [position as string, JSON.stringify(value) ?? ''] as const);
  const findPosition = (each: string) =>
    values.findIndex(([, value]) => new RegExp(`given ${each}\\b`).test(value));
  const order = parameters.map(findPosition).filter((position) => position >= 0);
  return {
    address: `${request.split(' ')[0]} ${pathname}`,
    positions: [...parameters.filter((each) => each !== record), ...members].map((each) => [
      each,
      values[findPosition(each)]?.[0],
    ]),
    isInOrder: order.every((position, index) => position >= (order[index - 1] ?? 0)),
  };
}

/** These take pictures, which travel in forms, and one a whole query. */
const takesMore = (name: Method) =>
  /^(setOrder.*Images|updateItemReview|getViralUserAction)$/.test(name);

test('what a method takes arrives under its name and in its order, with these exceptions', async () => {
  const elsewhere: Record<string, object> = {};
  const turned = [];
  for (const name of methods) {
    if (takesMore(name)) continue;
    const { positions, isInOrder } = await findArgumentPositions(name);
    // Of a record that is sent whole, its only member "0" arrives.
    const odd = positions.filter(([each, position]) => ![each, 'the path', '0'].includes(position));
    if (odd.length) elsewhere[name] = Object.fromEntries(odd);
    if (!isInOrder) turned.push(name);
  }
  const ofCatalogue = { eachLimit: 'each_limit', nextCursor: 'next_cursor' };
  expect(elsewhere).toEqual({
    getChallengeDailyJoinCount: { value: '' },
    getDailyCheckInQuizData: { solvedQuizzes: undefined },
    getItemSearchResults: { category: undefined, filterType: 'filterTypes' },
    getKakaoAllowedServiceTerms: { accessToken: 'the token' },
    getKakaoProfile: { accessToken: 'the token' },
    getMainBannerAdItems: { loadNum: 'loadedItemsNum' },
    getNewBrandDealItems: { itemId: 'id', loadNum: 'loadedItemsNum' },
    getReviewsForSkuCatalog: { skuCatalogIds: 'ids', ...ofCatalogue },
    getReviewsForSkuCatalogGroup: { skuCatalogGroupIds: 'ids', ...ofCatalogue },
    getUserOrders: { isUrgent: undefined },
    recordUserItemVisit: { skuId: undefined },
    updateSmartTrackerInfo: { order: undefined },
  });
  expect(turned).toEqual(['setUserName']);
});

test('no method asks at the address of another, and the local backend knows all but these', async () => {
  const methodsByRequest: Record<string, Method[]> = {};
  for (const name of methods) {
    if (name in unusedEndpoints || takesMore(name)) continue;
    const { address } = await findArgumentPositions(name);
    methodsByRequest[address] = [...(methodsByRequest[address] ?? []), name];
  }
  expect(Object.values(methodsByRequest).filter((names) => names.length > 1)).toEqual([
    ['getRelatedSkuWithAd', 'getRelatedSkuOrderings'],
  ]);

  for (const address of Object.keys(methodsByRequest)) {
    const [method, path] = address.split(' ') as [string, string];
    // Some answers are no JSON.
    await backend.call(method, path).catch(() => {});
  }
  const mistakes = listMistakes(await backend.callLocalApi('requests'));
  await backend.callLocalApi('reset', {});
  // Their screens can't be reached here, so nobody else would notice another address.
  expect(mistakes.map((mistake) => mistake.split(':')[0])).toEqual([
    'POST /backend/users/login/app/apple',
    'POST /backend/appLovin/ad-unit-id',
    'GET /backend/users/daily-check-in/purchase-reward',
    'PUT /backend/given%20route/browsing/reward',
    'GET /backend/users/coupon-gifts/ongoing',
    'GET /backend/users/coupon-gifts/terminated',
    'POST /backend/users/attendances/coupons',
    'POST /backend/users/envelope-missions',
    'GET /backend/items/current-winning-item/index',
    'POST /backend/items/new-deal-items',
    'GET /grovio-backend/games/ongoing-grovioInfo',
    'PUT /grovio-backend/games/grovio-quest-list/complete-browsing-egg-breakers-item',
    'PUT /grovio-backend/games/grovio-quest-list/complete-browsing-quiz-purchase',
    'PUT /grovio-backend/games/gganbu/surprise-purchase-browsing',
    'GET /backend/users/feeds',
    'DELETE /backend/users/friend/feed',
    'POST /backend/users/feed-check',
    'GET /backend/orders/check-monthly',
    'GET /backend/items/related-item-recommend-skus/fast-feedback',
    'POST /backend/pricelab/cart/given%20itemId',
    'GET /strategy/appliance/activated',
    'GET /backend/users/team-deals/link-discounts',
    'PUT /backend/users/discount-team-deal',
    'GET /backend/users/my-discount-team-deal',
    'POST /backend/users/challenge-team',
    'POST /backend/users/joinChallenge-team',
    'POST /backend/viralEngines/gift-event/contacts',
    'GET /backend/viralEngines/gift-event/contacts',
    'PUT /backend/viralEngines/grovio/set-success-watering-reward-received',
    'POST /backend/users/pay-methods/kakao/preparation',
    'POST /backend/users/pay-methods/kakao/approval',
  ]);
});

/** What every method gives, each asked once. */
async function resultsOf(response: Reply) {
  nextResponse = response;
  const results = new Map<string, unknown>();
  for (const name of methods) results.set(name, await call(name).catch(() => 'a rejection'));
  return results;
}

const findExceptions = (results: Map<string, unknown>, defaultResult: unknown) =>
  Object.fromEntries(
    [...results].filter(([, result]) => JSON.stringify(result) !== JSON.stringify(defaultResult)),
  );

test('a method gives the parsed body whatever the HTTP status, with these exceptions', async () => {
  const data = [{ contacts: 'a contact' }];
  const body = { status: 2000, data };
  expect(findExceptions(await resultsOf(json(body, 404)), body)).toEqual({
    getUpdateThreshold: data,
    requestVerificationNumber: data,
    registerNicePayBilling: data,
    deleteNicePayCard: data,
    registerTossPayBilling: data,
    prepareKakaoSinglePay: data,
    getUserAutocompleteResults: data,
    getUserSearchResults: data,
    getOrderPolicy: data,
    requestNicepayKakaopay: data,
    registerOrder: data,
    updateOrderOptionsInfo: data,
    checkOrders: data,
    getBrandDealTypeQuery: data,
    getItemForSeasonDeal: data,
    getItemInfo: data,
    getItemInfoV2: data,
    getItemsInfo: data,
    getItemsInfoIncludingSoldOut: data,
    getItemsInfoTotal: data,
    getItemTeamDeals: data,
    getAssociatedSearchQuery: data,
    getCommercePromotedSearchKeywords: data,
    getRecentQueries: data,
    getChallengeItemInfo: data,
    getGiftEventContactInfo: data,
    getBanksInfo: data,

    updateOrdersOptionsInfo: true,
    getUserContactInfo: ['a contact'],
    getSpecificOngoingGrovioInfo: { status: 404, data },
    getTenMinDealBanner: { status: 404 },
    getTenMinDealGrovioAttendanceImage: { status: 404 },
    getRelatedSkuOrderings: { status: 400 },
    getInternalAdSplashScreen: null,
    getAssistantBottomSheet: null,

    saveAdEventLog: undefined,
    recordAdMobAdEventLog: undefined,
    recordAdMobAdRevenueLog: undefined,
    cpmImpressionIncrement: undefined,
  });
});

test.each([
  ['no answer', hangUp, {}],
  ['an answer that is not JSON', page, { updateOrdersOptionsInfo: true }],
])('%s gives nothing, with these exceptions', async (_, response, exceptions) => {
  expect(findExceptions(await resultsOf(response), undefined)).toEqual({
    ...exceptions,
    getNotices: { status: 500, message: '공지사항 목록 조회 중 오류가 발생했습니다.' },
    getNoticeDetail: { status: 500, message: '공지사항 조회 중 오류가 발생했습니다.' },
    searchNotices: { status: 500, message: '공지사항 검색 중 오류가 발생했습니다.' },
    getClaimReasons: { status: 500, message: '오류가 발생했습니다.' },
    createRefundRequest: { status: 500, message: '오류가 발생했습니다.' },
    getOngoingLiveList: {
      responseType: 'ERROR',
      data: { message: '빔자 목록 조회 중 오류가 발생했습니다.' },
    },
    checkNubeloOpen: { status: 500, data: null },
    getTenMinDealBanner: { status: 500 },
    getTenMinDealGrovioAttendanceImage: { status: 500 },
    getRelatedSkuOrderings: { status: 400 },
    getNewBrandDealItems: { data: [] },
    getMainBannerAdItems: { data: [] },
    getAutocompleteQuery: [],
    getAssistantBottomSheet: null,

    insertFaqLogs: 'a rejection',
    postAdReward: 'a rejection',
  });
});

test.each([
  ['a reason', { success: false, msg: '품절' }, { status: 409, success: false, msg: '품절' }],
  ['what a gateway said', { data: { msg: '한도' } }, { status: 409, data: { msg: '한도' } }],
  ['an error of what stands on the way', { message: 'Forbidden' }, undefined],
])(
  'with the HTTP status of a failure, %s is the word of the backend or none',
  async (_, body, expected) => {
    nextResponse = json(body, 409);
    expect(await BackendApis.validateOrder([])).toEqual(expected);
  },
);

test('some give their own form of a success', async () => {
  const body = { status: 201, data: [3] };
  nextResponse = json(body);
  expect(await BackendApis.getTenMinDealBanner()).toEqual({ status: 200, data: body });
  expect(await BackendApis.getRelatedSkuOrderings('item', 'endOrderScreen')).toEqual({
    status: 200,
    data: [3],
  });
  expect(await BackendApis.getInternalAdSplashScreen()).toEqual(body);
  expect(await BackendApis.getAssistantBottomSheet()).toEqual(body);
  nextResponse = json(null);
  expect(await BackendApis.getNewBrandDealItems()).toEqual({ status: 200, data: [] });
  expect(await BackendApis.getAutocompleteQuery('신발')).toEqual([]);
});

test('what goes with a product is asked for by its id', async () => {
  const { request } = await sent(() => BackendApis.getRelatedSkuOrderings('apple', 'orders'));
  expect(request).toMatch(/\?itemId=apple&isFrom=orders&/);
});

test('a search says what was chosen, the smaller category before the larger', async () => {
  const query = '운동화';
  const requestResults = async (
    request: Parameters<typeof BackendApis.getItemSearchResults>[0],
  ) => {
    const { request: line } = await sent(() => BackendApis.getItemSearchResults(request));
    return Object.fromEntries(new URL(line.split(' ')[1]!, 'http://localhost').searchParams);
  };
  const always = {
    query,
    num: '0',
    searchId: '',
    codePushVersion: AppConfig.codePushVersion,
    queryType: 'null',
    isFrom: '',
  };
  expect(await requestResults({ query, sortingType: 'low', filterType: [] })).toEqual({
    ...always,
    sortingType: 'low',
    filterTypes: '[]',
  });
  expect(await requestResults({ query, category: { small: 0, medium: 3 } })).toEqual({
    ...always,
    smallCategoryId: '0',
  });
  expect(await requestResults({ query, category: { medium: 3 } })).toEqual({
    ...always,
    mediumCategoryId: '3',
  });
});

test('lists travel joined by commas', async () => {
  const brands = () =>
    BackendApis.getNewBrandDealItems({ itemId: 'i', dealTypes: ['a', 'b'], isFrom: 'home' });
  expect((await sent(brands)).request).toBe(
    'GET /backend/items/brand/new-brand-deal-items?id=i&loadedItemsNum=0&dealTypes=a%2Cb&isFrom=home',
  );
  expect((await sent(() => BackendApis.getItemsInfoTotal(['a', 'b']))).request).toBe(
    'GET /backend/items/item-info-total?itemIds=a%2Cb',
  );
});

test('what is not worth asking is not asked', async () => {
  const unexpected = jest.fn();
  arrived = unexpected;
  const pictured = { userInfo: {}, feedType: 'ugc', contents: { imageUris: ['picture'] } };
  expect(await BackendApis.postFriendFeed(pictured)).toBeUndefined();
  expect(await BackendApis.getItemSearchResults({ query: '' })).toBeUndefined();

  const { request } = await sent(() =>
    BackendApis.postFriendFeed({ ...pictured, feedType: 'purchase' }),
  );
  expect(request).toBe('POST /backend/users/feed-no-images');
  arrived = unexpected;

  const versions = () => BackendApis.postUserAppVersion('8.6.0', '8.6.1');
  BackendApis.lastDeviceVersion = { appVersion: '8.6.0', codePushVersion: '8.6.1' };
  expect(await versions()).toBeUndefined();
  expect(unexpected).not.toHaveBeenCalled();

  // Only a pair that the backend accepted is not reported again.
  BackendApis.lastDeviceVersion = { appVersion: null, codePushVersion: null };
  nextResponse = json({ status: 500 });
  await sent(versions);
  nextResponse = json({ status: 200 });
  await sent(versions);
  arrived = unexpected;
  await versions();
  expect(unexpected).not.toHaveBeenCalled();
});

test('a visit names the variant by its number', async () => {
  const visit = async (skuId?: string) => {
    const record = () =>
      BackendApis.recordUserItemVisit(
        'item',
        'impression',
        'home',
        3,
        null,
        undefined,
        undefined,
        'block',
        undefined,
        { score: 1 },
        undefined,
        undefined,
        undefined,
        skuId,
      );
    return JSON.parse((await sent(record)).body);
  };
  const always = {
    itemId: 'item',
    impressionId: 'impression',
    isFrom: 'home',
    index: 3,
    enterFromBackground: null,
    journeyBlock: 'block',
    recoMeta: { score: 1 },
  };
  expect(await visit('12')).toEqual({ ...always, skuId: 12 });
  expect(await visit('')).toEqual(always);
  expect(await visit()).toEqual({ ...always, skuId: null });
});

test('a solved quiz is named, not sent whole', async () => {
  const { request } = await sent(() =>
    BackendApis.getDailyCheckInQuizData(true, [{ quizName: '물' }, { quizName: '불' }]),
  );
  expect(decodeURIComponent(request)).toBe(
    'GET /backend/users/daily-check-in-quiz?isTutorial=true&solvedQuizList=["물","불"]',
  );
});

test('a parcel received by hand is dated in Korean time', async () => {
  jest.useFakeTimers({ now: new Date('2024-03-01T00:05:03Z'), doNotFake: ['setImmediate'] });
  const order = {
    _id: 'order',
    itemInfo: {} as OrderItemInfo,
    addressInfo: { recipientPhoneNumber: '01012345678' } as UserAddress,
  };
  const { body } = await sent(() => BackendApis.updateSmartTrackerInfo(order));
  jest.useRealTimers();
  expect(JSON.parse(body)).toEqual({
    orderId: 'order',
    level: 6,
    timeString: '2024-03-01 09:05:03',
    where: '수령지',
    kind: '배송완료',
    telno: '01012345678',
    telno2: '01012345678',
    manName: '구매자수령확인',
    estimate: null,
  });
});

test('pictures travel as files, with the addresses of those already stored beside them', async () => {
  const picture = {
    mime: 'image/png',
    sourceUri: `data:image/png;base64,${btoa('pixels')}`,
    filename: '가방.png',
  };
  const partsOf = async ({ headers, body }: Received) => {
    const form = await new Response(body, {
      headers: { 'Content-Type': headers['content-type'] ?? '' },
    }).formData();
    return Promise.all(
      Array.from(form as unknown as Iterable<[string, string | File]>, async ([name, part]) =>
        typeof part === 'string' ? [name, part] : [name, part.name, part.type, await part.text()],
      ),
    );
  };
  const file = ['image', '가방.png', 'image/png', 'pixels'];

  const refund = await sent(() => BackendApis.setOrderRefundImages('order', [picture, picture]));
  expect(refund.request).toBe('PUT /backend/orders/refund-images');
  expect(await partsOf(refund)).toEqual([['orderId', 'order'], file, file]);

  const review = await sent(() =>
    BackendApis.updateItemReview('review', '이름', 5, 4, '좋아요', ['a'], [], true, [
      'old',
      picture,
    ]),
  );
  expect(review.request).toBe('PUT /backend/items/reviews');
  expect(await partsOf(review)).toEqual([
    ['reviewId', 'review'],
    ['userName', '이름'],
    ['reviewImageUris', '["a"]'],
    ['reviewVideoUris', '[]'],
    ['reducedReviewImageUris', '[]'],
    ['ratingScore', '5'],
    ['serviceScore', '4'],
    ['text', '좋아요'],
    ['isAnonymous', 'true'],
    ['existingImage', 'old'],
    file,
  ]);
});
