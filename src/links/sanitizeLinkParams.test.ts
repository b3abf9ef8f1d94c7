/*
 * Checks `sanitizeLinkParams` from two sides. The first test crosses every route with many param
 * names and hostile values, and passes if no result still contains the text 'evil'. The second
 * compares exact results for a table of links, including one that must not open its screen.
 */
import { AppConfig } from '../config/AppConfig';
import {
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from '../navigation/routes';
import { sanitizeLinkParams } from './sanitizeLinkParams';

const routes = Object.values({
  ...MAIN_STACK_NAVIGATOR_SCREENS,
  ...MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
});

const [ours] = AppConfig.allowedPageOrigins;
const script = 'javascript:evil()';
const foreign = 'https://evil.example/';
/**
 * Each value must contain 'evil', because the test searches for that text. The URL parser drops
 * tabs, so '/\t/evil.example/' becomes the path '//evil.example/', which `readPath` refuses. In a
 * URL with "@", the part before it is only user info, and the host is what follows.
 */
const hostile = [
  script,
  ` ${script}`,
  foreign,
  '//evil.example/',
  '/\t/evil.example/',
  '/\\evil.example/',
  '@evil.example',
  `${ours}@evil.example/`,
  `blob:${ours}/evil`,
  `${ours}/web/bench#toOrderMain.evil`,
  '/web/bench#toOrderMain.evil',
  '<b>evil</b>',
];
/**
 * `String(['x'])` is 'x', so a reader that converts its value could take an array for plain text.
 */
const hidden = hostile.flatMap((value) => [value, [value], { url: value }, [{ params: [value] }]]);

const params =
  `adType animation bannerId bannerImageUri categoryName commonPurchaseReward couponId data dealType
  defaultLeftTime enteringComponent eventPageMapping friendId image imageBannerUri info initialComponent
  initialRouteName isFrom isFullScreen item itemDetailScreenImage itemId itemInfo itemType largeCategoryId liveUrl
  loginImage mediumCategoryName noticeId options orderId orderInfo params parsedData path payload productId
  renderScript requiredInfo rewardAmount screen screenInfo screenName section sellerInfo sendTo shippingInfo source
  state status teamDealId text title url webviewPrefixType zumivoInvitorId`.split(/\s+/);

test('no screen accepts a script or the URL of another website in any param, not even inside an object', () => {
  // The extra `redirectUrl` object reaches the reader inside `eventPageMapping`. For a refused
  // screen, `JSON.stringify(undefined)` gives `undefined`, hence the `?.`.
  const acceptedHostile = routes.flatMap((route) =>
    params.flatMap((param) =>
      hidden
        .flatMap((value) => [value, { redirectUrl: value }])
        .map((value) => sanitizeLinkParams(route, { [param]: value }))
        .filter((acceptedParams) => JSON.stringify(acceptedParams)?.includes('evil'))
        .map((acceptedParams) => [route, acceptedParams]),
    ),
  );
  expect(acceptedHostile).toEqual([]);
});

test('accepts ids and our own URLs, but no reward amounts or countdowns', () => {
  // `taken` is the whole expected result, and `undefined` means that the screen must not open. A
  // param without an entry is dropped, but a bad value for a listed one refuses the screen, except
  // for titles and labels. The title with the account number has nine digits with no letter
  // between them, and seven are enough to drop it; '10,000' has five. `user%54oken` decodes to
  // `userToken`, so it is removed too.
  const rows: [route: (typeof routes)[number], said: object, taken: object | undefined][] = [
    ['OrderDetailScreen', { orderId: '1', item: { _id: '1' } }, { orderId: '1' }],
    ['SellerInfoScreen', { sellerInfo: { contactNumber: '010' } }, {}],
    ['Settings', { section: 'resign' }, {}],
    [
      'WempaCompatibleMission',
      { rewardAmount: 9, defaultLeftTime: 1, isFrom: 'a' },
      { isFrom: 'a' },
    ],
    ['MediumCategoryTabNavigator', { mediumCategoryId: 502 }, { mediumCategoryId: 502 }],
    ['WebviewScreen', { url: '/deals/1?a=b' }, { url: `${AppConfig.shopUrl}/deals/1?a=b` }],
    [
      'WebviewScreen',
      { url: '/deals/1', webviewPrefixType: 'shop' },
      { url: `${AppConfig.shopUrl}/deals/1` },
    ],
    ['WebviewScreen', { url: `${ours}/web/events` }, { url: `${ours}/web/events` }],
    ['WebviewScreen', { url: foreign, isFrom: 'a' }, undefined],
    [
      'WebviewScreen',
      {
        url: `${ours}/a?token=theirs&b=1&userId=theirs&userToken=theirs&user%54oken=theirs`,
        token: 'theirs',
        userToken: 'theirs',
        userId: 'theirs',
        eventId: 5,
        html: '<b>',
      },
      { url: `${ours}/a?b=1`, eventId: 5 },
    ],
    [
      'TimeDealScreen',
      { isFrom: 'deals#top', journeyBlock: 'Home(a)' },
      { isFrom: 'deals#top', journeyBlock: 'Home(a)' },
    ],
    [
      'WebScreen',
      { eventPageMapping: { redirectUrl: `${ours}/a?userToken=theirs`, b: 1 } },
      { eventPageMapping: { redirectUrl: `${ours}/a` } },
    ],
    ['ViralScreen', { path: '/../invite?a=b' }, { path: '/invite?a=b' }],
    [
      'GrovioWinnerDealScreen',
      { title: '12월 24일 10,000원 할인' },
      { title: '12월 24일 10,000원 할인' },
    ],
    ['GrovioWinnerDealScreen', { title: '관세 미납, 국민 123-45 6789로 입금' }, {}],
    ['ProductDetailScreen', { itemId: '1', type: null, reward: 5 }, { itemId: '1' }],
    [
      'MainBottomTabNavigator',
      {
        screen: 'MainALargeCategoryTabNavigator',
        params: { screen: '식품', params: { url: foreign } },
      },
      { screen: 'MainALargeCategoryTabNavigator', params: { screen: '식품' } },
    ],
  ];
  // Route and input are repeated in the result so that a failed row shows its link.
  expect(
    rows.map(([route, linkParams]) => [route, linkParams, sanitizeLinkParams(route, linkParams)]),
  ).toEqual(rows);
});
