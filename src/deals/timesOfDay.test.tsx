/*
 * Runs the ten-minute sales and the hourly deals on the test backend at fixed times of one day.
 * The clock stands still while the timers run, so requests and waits work as usual but a sale
 * doesn't start or end during a test. Expected products come from the backend's own deal
 * definitions instead of fixed titles.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { variantGroupOf } from '../../backend/catalog/variantGroups';
import { assignedDealOf, deals } from '../../backend/deals/dealDefinitions';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { AuthStore } from '../stores/AuthStore';
import { MissionStore } from '../stores/MissionStore';
import { signInForTest } from '../stores/signInForTest';
import { won } from '../text/won';
import { TenMinDealScreen } from './tenMinutes/TenMinDealScreen';
import { TimeDealScreen } from './time/TimeDealScreen';

const backend = testBackend();

/**
 * The options of `useFakeTimers` are a union, and `Extract` picks the member that has `doNotFake`.
 */
type Fakeable = NonNullable<Parameters<typeof jest.useFakeTimers>[0]>;
/**
 * `Date` is missing from this list, so it is the part that gets faked.
 */
const timers: Extract<Fakeable, { doNotFake?: unknown }>['doNotFake'] = [
  'nextTick',
  'performance',
  'queueMicrotask',
  'setImmediate',
  'clearImmediate',
  'setInterval',
  'clearInterval',
  'setTimeout',
  'clearTimeout',
  'requestAnimationFrame',
  'cancelAnimationFrame',
];
/** Stops the clock, but not the timers. */
const freezeAt = (time: string) =>
  jest.useFakeTimers({ now: Date.parse(`2026-05-01T${time}+09:00`), doNotFake: timers });
afterEach(() => jest.useRealTimers());

/**
 * The name alone brings the user in through a quest; `questParams` also marks the quest as
 * available.
 */
const quest = { enteringComponent: 'Grovio_tenMinDealScreenBrowsingQuest' };
const questParams = { ...quest, tenMinDealBrowsingQuestStatus: 'available' };
// Each row has a label, a time, the route parameters and the texts to find. At 20:04:30 a sale
// that ends at 20:10 has 5 minutes and 30 seconds left, hence '5' and '30', or '5:30' with a
// quest.
test.each<[string, string, object, (string | RegExp)[]]>([
  ['between the two sales', '12:00:00', {}, ['20시에 특가가 시작됩니다']],
  ['during a sale', '20:04:30', {}, ['종료까지', '5', '30', '남았어요']],
  ['after the last sale', '21:00:00', {}, ['종료되었어요']],
  [
    'between the two sales, with a quest',
    '12:00:00',
    quest,
    ['10분 핫딜 운영 시간에만 미션이 가능해요', '20시 시작 예정', '알림 받기'],
  ],
  [
    'during a sale, with a quest that is not available',
    '20:04:30',
    quest,
    ['상품을 구매하면 물 최대 2000g, 고급비료 최대 10개 받아요', '5:30', '후 종료'],
  ],
  [
    'during a sale, with an available quest',
    '20:04:30',
    questParams,
    ['초간 구경하면 물 10~30g을 받아요', '30'],
  ],
  ['after the last sale, with a quest', '21:00:00', quest, ['8시 오픈예정', '종료되었어요']],
])(
  'the screen of the ten-minute sales shows the right texts %s',
  async (_label, time, params, texts) => {
    freezeAt(time);
    await signInForTest(backend);
    // An empty product list is enough, because only the texts around it are checked.
    await backend.callLocalApi('rules', {
      path: '/items/deal-items-v3',
      body: { status: 200, data: [] },
    });
    await openScreen({ Home: null, TenMinDealScreen }, 'TenMinDealScreen', params);
    for (const text of texts) await screen.findByText(text);
    // Leaving the screen must clear the remaining time in the store, or other screens could still
    // show it.
    await act(async () => navigationRef.goBack());
    expect(MissionStore.tenMinDealTimeLeft).toBe('');
  },
);

test.each([
  ['comes from a notification', { pushEntering: true }],
  ['has just checked in', { checkIn: true }],
])('does not offer notifications to a user who %s', async (_label, params) => {
  freezeAt('12:00:00');
  await signInForTest(backend);
  await openScreen({ Home: null, TenMinDealScreen }, 'TenMinDealScreen', { ...quest, ...params });
  // Waits for a text of the loaded screen first, since the button would also be missing before
  // that. The table above expects the same button at this time without the extra parameters.
  await screen.findByText('20시 시작 예정');
  expect(screen.queryByText('알림 받기')).toBeNull();
});

/**
 * Sets the time before signing in and opening the screen, so that everything is loaded for that
 * hour.
 */
const openHour = async (time: string) => {
  freezeAt(time);
  await signInForTest(backend);
  const screens = { Home: null, TimeDealScreen, ProductDetailScreen: null };
  await openScreen(screens, 'TimeDealScreen');
};

test.each([
  ['05:00:00', ['7시에 시작되는 오늘의 첫 타임특가!', '오전 7시']],
  ['11:10:00', ['오전 11시', '오후 12시']],
  ['22:30:00', ['11시에 끝나는 오늘의 마지막 타임특가!']],
])('at %s, the time deal screen shows the texts %j', async (time, texts) => {
  await openHour(time);
  for (const text of texts) expect((await screen.findAllByText(text)).length).toBeGreaterThan(0);
  // Only the early row, at 05:00, may have cards that aren't open yet. The times compare as
  // strings: '05:00:00' is less than '07', but '11:10:00' isn't. A tap on such a card must not
  // leave the screen.
  const [closed] = screen.queryAllByText('오픈 예정');
  expect(Boolean(closed)).toBe(time < '07');
  if (closed) await act(async () => fireEvent.press(closed));
  expect(navigationRef.getCurrentRoute()?.name).toBe('TimeDealScreen');
});

/**
 * Leaves out sold-out products. The result follows the order of `names` first and of the product
 * list second.
 */
const productsInDeals = (...names: string[]) =>
  names.flatMap((name) =>
    products.filter((product) => !product.soldOut && assignedDealOf(product)?.name === name),
  );

test('shows the products of the selected category, hour and brand', async () => {
  await openHour('14:10:00');
  // 14:00 is an even hour, so its products come from 'time-even' and from 'time'.
  const all = productsInDeals('time-even', 'time');
  const beauty = all.filter(({ largeCategoryId }) => largeCategoryId === 1);
  const otherProducts = all.filter(({ largeCategoryId }) => largeCategoryId !== 1);
  await screen.findByText(otherProducts[0]!.title);
  await press('뷰티');
  for (const { title } of beauty.slice(0, 5)) await screen.findByText(title);
  expect(screen.queryByText(otherProducts[0]!.title)).toBeNull();
  await press('오후 3시');
  // 15:00 is an odd hour. Expecting a product outside the beauty category also shows that the
  // earlier filter doesn't carry over to the next tab.
  const next = productsInDeals('time-odd').filter(({ largeCategoryId }) => largeCategoryId !== 1);
  await screen.findByText(next[0]!.title);
  const isShown = (list: typeof products) => list.some(({ title }) => screen.queryByText(title));
  // Must be false before the tap, or the check after it would prove nothing.
  expect(isShown(productsInDeals('brand-pets'))).toBe(false);
  await press('멍냥마루');
  await waitFor(() => expect(isShown(productsInDeals('brand-pets'))).toBe(true));
  // A list may render only a part of its products, so the test taps one that is on the screen.
  const pet = productsInDeals('brand-pets').find(({ title }) => screen.queryByText(title))!;
  expect(screen.getAllByText('브랜드딜').length).toBeGreaterThan(0);
  await press(pet.title);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    itemId: pet._id,
    type: 'brandDeal',
    enteringComponent: 'TimeDealScreen_brandDeal',
  });
});

test('tells the product page that the user comes from the farming game', async () => {
  freezeAt('14:10:00');
  await signInForTest(backend);
  // With both flags the screen has no header of its own, and its name becomes
  // 'Grovio_timeDealBrowsing'. The list adds '_timedeal' for its products.
  const Mission = () => <TimeDealScreen isForGame isTimeDealBrowsingMission />;
  await openScreen({ Mission, ProductDetailScreen: null });
  await press(productsInDeals('time-even', 'time')[0]!.title);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    enteringComponent: 'Grovio_timeDealBrowsing_timedeal',
  });
});

test('offers recently viewed products that are cheaper in this hour', async () => {
  freezeAt('14:10:00');
  await signInForTest(backend);
  // At 14:10 the deal of the even hours applies, so the first product is cheaper now. The second
  // has its deal in odd hours and must stay out of the section, although it was visited too.
  const [cheaperProduct, usualProduct] = [
    productsInDeals('time-even').at(-1)!,
    productsInDeals('time-odd').at(-1)!,
  ];
  // The visits are stored before the screen opens, so its first request already finds them.
  for (const { _id: itemId } of [cheaperProduct, usualProduct])
    await backend.call('POST', '/backend/users/visits', { itemId }, AuthStore.token);
  await openScreen({ TimeDealScreen });
  await screen.findByText('조회하신 상품을 더 저렴하게!');
  await screen.findByText(cheaperProduct.title);
  // Checked after the cheaper product has appeared, when the section has its data.
  expect(screen.queryByText(usualProduct.title)).toBeNull();
});

test('shows the half-day deals at their deal prices', async () => {
  await openHour('14:10:00');
  // Takes at most 12 products, the first for the price and the tap, the others for their titles
  // only.
  const [product, ...otherProducts] = productsInDeals('half-day-part2').slice(0, 12);
  const deal = deals.find(({ name }) => name === 'half-day-part2');
  await screen.findByText('오후 반짝특가');
  await screen.findByText(product!.title);
  // `getByText` throws if a title is missing, so the loop needs no `expect`. It doesn't wait
  // either: the others must appear together with the first.
  for (const { title } of otherProducts) screen.getByText(title);
  // The expected price is computed from the deal's definition. Several products may have the same
  // price, hence `getAllByText`.
  screen.getAllByText(won(variantGroupOf(product!, deal).minTeamPurchasePrice));
  await press(product!.title);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    itemId: product!._id,
    type: 'halfDayDeal_part2',
    enteringComponent: 'TimeDealScreen_halfDayDeal',
  });
});

test('a tap on the retry button reloads all failed sections', async () => {
  // Makes both the GraphQL requests and the brand deals fail, so that sections with different
  // sources need the retry.
  for (const path of ['/bff/graphql', '/sellers/brand/brand-deal'])
    await backend.callLocalApi('rules', { path, status: 500 });
  await openHour('14:10:00');
  // `findByText` fails on more than one match, so the screen must offer a single retry button for
  // all sections.
  await screen.findByText('다시 시도');
  // The brand row shows its heading while it loads and removes itself after the failure, so the
  // test waits until it has gone.
  await waitFor(() => expect(Boolean(screen.queryByText('오늘의 브랜드딜'))).toBe(false));
  // The rules have to go before the tap, or the new requests would fail as well.
  await backend.clearRules();
  await press('다시 시도');
  for (const text of ['오후 반짝특가', '오늘의 브랜드딜']) await screen.findByText(text);
});
