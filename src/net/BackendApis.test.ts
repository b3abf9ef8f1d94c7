import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createDatabase } from '../../backend/database/createDatabase';
import { features } from '../../backend/features';
import { seedDatabase } from '../../backend/seeds/seedDatabase';
import { MovableClock } from '../../backend/server/MovableClock';
import { AppConfig } from '../config/AppConfig';
import { pause } from '../platform/pause';
import { BackendApis } from './BackendApis';
import expectedRequests from './expectedRequests.json';
import type { OrderItemInfo } from './records/Order';
import type { AddressInfo as UserAddress } from './records/UserInfo';

interface Received {
  /** Method and path. The path begins with the name of the service, for example "GET /backend/orders". */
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

/** Returns the request that the server receives. */
async function sent(call: () => unknown): Promise<Received> {
  const received = new Promise<Received>((resolve) => {
    arrived = resolve;
  });
  await call();
  return received;
}

type Method = keyof typeof BackendApis;

/** Detects missing or repeated URL encoding. */
const unsafeText = ' &/?#+%é';

function createArgument(name: string): unknown {
  const text = name + unsafeText;
  const toText = () => text;
  return new Proxy([text], {
    get(target, key) {
      if (key === Symbol.toPrimitive || key === 'toJSON') return toText;
      if (key === Symbol.iterator) return () => [].values();
      return key in target || typeof key === 'symbol'
        ? Reflect.get(target, key)
        : createArgument(`${name}.${key}`);
    },
  });
}

async function callMethod(name: string): Promise<unknown> {
  const args = Array.from({ length: 20 }, (_, index) => createArgument(`$${index + 1}`));
  return (BackendApis[name as Method] as (...args: unknown[]) => unknown)(...args);
}

/** Returns a line such as `PUT /backend/orders/addresses {orderId:$1,addressInfo:$2}`. */
function describeRequest({ request, body, headers }: Received) {
  const [method, url] = request.split(' ') as [string, string];
  const { pathname, searchParams } = new URL(url, 'http://localhost');
  const query = [...searchParams].map((pair) => pair.join('=')).join('&');
  const isForm = headers['content-type']?.startsWith('multipart');
  const sentHeaders = [headers['idempotency-key'], headers.authorization].filter((value) =>
    value?.includes('$'),
  );
  return [
    method,
    pathname.split('/').map(decodeURIComponent).join('/') + (query && `?${query}`),
    isForm ? 'a form' : body.replaceAll('"', ''),
    ...sentHeaders,
  ]
    .filter(Boolean)
    .join(' ')
    .replaceAll(unsafeText, '');
}

/** What each method sends, in the format of `expectedRequests.json`. */
const actualRequests: Record<string, string> = {};

beforeAll(async () => {
  nextResponse = json({ status: 200 });
  AppConfig.codePushVersion = 'version';
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  for (const [name, method] of Object.entries(BackendApis)) {
    if (typeof method !== 'function') continue;
    const request = new Promise<Received>((resolve) => {
      arrived = resolve;
    });
    // Skips methods that send no request for the generated arguments.
    const ended = callMethod(name).then(
      () => pause(500),
      () => {},
    );
    const received = await Promise.race([request, ended]);
    if (received) actualRequests[name] = describeRequest(received);
  }
  clock.mockRestore();
});

// New methods don't have to be in `expectedRequests.json`.
test('each method in `expectedRequests.json` sends the listed request', () => {
  expect(actualRequests).toMatchObject(expectedRequests);
});

test('the methods encode the arguments in their URLs', () => {
  const startOfUnsafeText = / &|%20/;
  expect(Object.values(actualRequests).filter((line) => startOfUnsafeText.test(line))).toEqual([]);
});

test('no two methods send the same request', () => {
  const lines = Object.values(actualRequests);
  expect(lines.filter((line, index) => lines.indexOf(line) < index)).toEqual([]);
});

test('no method sends its request to the wrong service', () => {
  const database = createDatabase(new MovableClock());
  seedDatabase(database);
  const declaredRoutes = features
    .flatMap((createFeature) => Object.keys(createFeature(database).rest ?? {}))
    .map((route) => route.replace(/:\w+/g, '*'));
  const withoutService = (route: string) => route.replace(/\/[^/]+/, '');
  const declaredPaths = declaredRoutes.map(withoutService);
  const misdirected = Object.values(actualRequests).filter((line) => {
    const route = line
      .split(/[ ?]/, 2)
      .join(' ')
      .replace(/\$[\w.]+/g, '*');
    return !declaredRoutes.includes(route) && declaredPaths.includes(withoutService(route));
  });
  expect(misdirected).toEqual([]);
});

/** Calls each method in `expectedRequests.json`. The server sends the same response to each request. */
async function resultsOf(response: Reply) {
  nextResponse = response;
  const results = new Map<string, unknown>();
  for (const name of Object.keys(expectedRequests))
    results.set(name, await callMethod(name).catch(() => 'a rejection'));
  return results;
}

const findExceptions = (results: Map<string, unknown>, defaultResult: unknown) =>
  Object.fromEntries(
    [...results].filter(([, result]) => JSON.stringify(result) !== JSON.stringify(defaultResult)),
  );

test('most methods return the parsed body after an HTTP error', async () => {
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
  ['a lost response', hangUp, {}],
  ['a response that is not JSON', page, { updateOrdersOptionsInfo: true }],
])('most methods return `undefined` after %s', async (_, response, exceptions) => {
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
  [
    'a body with a reason is returned',
    { success: false, msg: '품절' },
    { status: 409, success: false, msg: '품절' },
  ],
  [
    "a body with a payment gateway's message is returned",
    { data: { msg: '한도' } },
    { status: 409, data: { msg: '한도' } },
  ],
  ["a proxy's error body is dropped", { message: 'Forbidden' }, undefined],
])('after an HTTP error status, %s', async (_, body, expected) => {
  nextResponse = json(body, 409);
  expect(await BackendApis.validateOrder([])).toEqual(expected);
});

test('the methods for banners, ads and related products return the data of a successful response', async () => {
  const body = { status: 201, data: [3] };
  nextResponse = json(body);
  expect(await BackendApis.getTenMinDealBanner()).toEqual({ status: 200, data: body });
  expect(await BackendApis.getRelatedSkuOrderings('item', 'endOrderScreen')).toEqual({
    status: 200,
    data: [3],
  });
  expect(await BackendApis.getInternalAdSplashScreen()).toEqual(body);
  expect(await BackendApis.getAssistantBottomSheet()).toEqual(body);
});

test('`getNewBrandDealItems` and `getAutocompleteQuery` return no entries if the response is `null`', async () => {
  nextResponse = json(null);
  expect(await BackendApis.getNewBrandDealItems()).toEqual({ status: 200, data: [] });
  expect(await BackendApis.getAutocompleteQuery('신발')).toEqual([]);
});

test('the request for related products contains the product id', async () => {
  const { request } = await sent(() => BackendApis.getRelatedSkuOrderings('apple', 'orders'));
  expect(request).toMatch(/\?itemId=apple&isFrom=orders&/);
});

test('a search request contains only the most specific selected category', async () => {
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

test('lists in a query are joined by commas', async () => {
  const brands = () =>
    BackendApis.getNewBrandDealItems({ itemId: 'i', dealTypes: ['a', 'b'], isFrom: 'home' });
  expect((await sent(brands)).request).toBe(
    'GET /backend/items/brand/new-brand-deal-items?id=i&loadedItemsNum=0&dealTypes=a%2Cb&isFrom=home',
  );
  expect((await sent(() => BackendApis.getItemsInfoTotal(['a', 'b']))).request).toBe(
    'GET /backend/items/item-info-total?itemIds=a%2Cb',
  );
});

test('sends no request for an empty search or an unchanged app version', async () => {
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

  // If the backend fails to save the app's version, the next call sends the version again.
  BackendApis.lastDeviceVersion = { appVersion: null, codePushVersion: null };
  nextResponse = json({ status: 500 });
  await sent(versions);
  nextResponse = json({ status: 200 });
  await sent(versions);
  arrived = unexpected;
  await versions();
  expect(unexpected).not.toHaveBeenCalled();
});

test('`recordUserItemVisit` sends the variant id as a number', async () => {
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

test('the request for a quiz contains the names of solved quizzes', async () => {
  const { request } = await sent(() =>
    BackendApis.getDailyCheckInQuizData(true, [{ quizName: '물' }, { quizName: '불' }]),
  );
  expect(decodeURIComponent(request)).toBe(
    'GET /backend/users/daily-check-in-quiz?isTutorial=true&solvedQuizList=["물","불"]',
  );
});

test('sends the time of a confirmed delivery in the Korean time zone', async () => {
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

test('new photos are sent as files, and stored photos as URLs', async () => {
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
