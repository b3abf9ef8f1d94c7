import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import type { FarmRouteParams } from '../navigation/FarmRouteParams';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { ParamsOf } from '../navigation/RouteParams';
import type { RouteName } from '../navigation/routes';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';

/** Returns the value that the screen gets, or `undefined` if a link must not set it. */
type Reader = (value: unknown, name?: string) => string | number | boolean | undefined;
/**
 * The allowed params. `readWord` checks a param that is listed by its name. An object contains a reader for each name.
 */
type AllowedParams<Name extends string = string> = (
  | Name
  | { [Param in Name]?: Reader | AllowedParams }
)[];

/** Accepts ids, names and booleans. The allowed characters can't form a URL, a script or JSON. */
const readWord: Reader = (value) =>
  typeof value === 'number' ||
  typeof value === 'boolean' ||
  (typeof value === 'string' && /^(?!.*\/\/)[\p{L}\p{N} _/&+,%!~·-]{0,100}$/u.test(value))
    ? value
    : undefined;

/** Accepts the title of a list from a notification: short, and without a phone or account number. */
const readTitle: Reader = (value) =>
  /^(?!.*(\d[^\p{L}\d]*){7}).{0,30}$/u.test(String(value)) ? readWord(value) : undefined;

/**
 * Accepts labels that say where the user came from, such as `isFrom`. They may contain a position, as in "deals#top"
 * and "Home(a)".
 */
const readLabel: Reader = (value) =>
  typeof value === 'string' && readWord(value.replace(/[#()]/g, ' ')) !== undefined
    ? value
    : undefined;

/** Returns whether a rejected value can just be dropped, because the screen works without it. */
const isDisplayText = (reader: Reader | AllowedParams) =>
  reader === readTitle || reader === readLabel;

/**
 * Params that tell web pages whose session it is. If links could set them, the user would act in an attacker's session.
 */
const sessionNames = ['token', 'userToken', 'userId'];

/**
 * Parses a URL and removes session params. Accepts only http and https. Rejects URLs with a fragment, because the app
 * could mistake the fragment for a command of the page.
 */
function parseSafeUrl(text: string) {
  const url = URL.canParse(text) ? new URL(text) : undefined;
  for (const name of sessionNames) if (url?.searchParams.has(name)) url.searchParams.delete(name);
  return url && /^https?:$/.test(url.protocol) && !url.hash ? url : undefined;
}

/** Accepts a path, which is appended to the URL of a service. "//host" would lead to another website. */
const readPath: Reader = (value) => {
  const origin = 'https://service';
  const url = String(value).startsWith('/') ? parseSafeUrl(origin + value) : undefined;
  return url?.pathname.startsWith('//') ? undefined : url?.href.slice(origin.length);
};

/** Accepts one of our own URLs, or a path on the shop's website. */
const readPage: Reader = (value) => {
  const shopPath = readPath(value);
  const url = parseSafeUrl(shopPath ? AppConfig.shopUrl + shopPath : String(value));
  return url && isAllowedOrigin(url.href) ? url.href : undefined;
};

/** Params that links may set for every screen. */
const labels = {
  enteringComponent: readLabel,
  initialComponent: readLabel,
  isFrom: readLabel,
  journeyBlock: readLabel,
};

/**
 * Stands for all other params of `WebviewScreen`. The screen adds them to the URL of its page. `toPage` drops
 * `webviewPrefixType`, because `readPage` already returns a complete URL.
 */
const wildcard = '*';
const toPage: Reader = (value, name) =>
  [...sessionNames, 'screen', 'webviewPrefixType'].includes(name!) ? undefined : readWord(value);

const product: AllowedParams<keyof ProductDetailScreenParams> = [
  'itemId',
  'type',
  'skuCatalogId',
  'skuCatalogGroupId',
  'skuId',
  'selectedOptionIds',
  'teamDealId',
  'zumivoInvitorId',
  'invitorId',
  'isLinkFromApp',
  'itemWinnerId',
  'dealProductId',
  'sellerStoreId',
  'cashbackItem',
  'isCheckInDealItem',
];
const search: AllowedParams<keyof SearchScreenParams> = [
  'grovioEnteringComponent',
  'checkInEnteringComponent',
  'shortsEnteringComponent',
  'pemziEnteringComponent',
];
const farm: AllowedParams<keyof FarmRouteParams['GrovioMain']> = [
  'isAlreadyExist',
  'itemType',
  'enteringType',
  'wateringInvitorId',
  'shareType',
  'zumivoInvitorId',
  'indexNumber',
  'lastVisitedGganbuId',
  'teamDealId',
];
const eventPage = [{ eventPageMapping: ['eventPageName', { redirectUrl: readPage }] }];

/**
 * Params that links may set for each screen, besides `labels`. `readWord` checks those without a reader. Don't add
 * amounts or times, because only the app itself may set them.
 */
const allowedParams: { [Name in RouteName]?: AllowedParams<keyof ParamsOf<Name> & string> } = {
  MainBottomTabNavigator: ['screen', { params: ['screen'] }],
  추천: [{ categoryName: readLabel }],
  LargeCategoryScreen: ['largeCategoryId', { categoryName: readLabel }],
  MediumCategoryTabNavigator: ['mediumCategoryId'],
  MainStackBMediumCategoryTabNavigator: ['mediumCategoryId'],
  SearchScreen: search,
  MainStackCSearchScreen: search,

  ProductDetailScreen: product,
  MainStackDItemScreen: product,
  ItemQuestionScreen: ['productId'],
  AddItemQuestionScreen: ['productId'],
  ReviewScreen: ['itemId', 'skuCatalogId', 'skuCatalogGroupId'],
  ReviewScreenV2: ['itemId'],
  SellerItemsScreen: ['isFromGrovio', 'sellerId'],

  BestDealSeeMoreScreen: ['largeCategoryId'],
  BrandDealScreen: ['initialBrandDealId'],
  BrandDealProductItemListScreen: ['bannerId', 'adType', 'dealType'],
  CertainItemScreen: ['screenName'],
  CouponDealScreen: ['couponId'],
  CouponListScreen: ['couponId', 'initialTab'],

  MyOrderListScreen: ['status', 'orderId'],
  OrderDetailScreen: ['orderId'],
  FriendScreen: ['friendId'],
  NoticeDetailScreen: ['noticeId'],
  QuestionTabNavigator: ['initialRouteName', 'screen'],

  GrovioMain: farm,
  gameTest: farm,
  GrovioDealScreen: ['dealType'],
  GrovioWinnerDealScreen: ['dealType', { title: readTitle }],
  GrovioNewBrandDealScreen: ['dealType', 'priorityScreen'],
  GrovioHarvestScreen: ['itemId'],

  WebviewScreen: [{ url: readPage, [wildcard]: toPage }],
  WebEventPage: eventPage,
  WebScreen: eventPage,
  WebScreenV2: eventPage,
  TreasureHuntWeb: eventPage,
  Jolvy: [{ sendTo: readPath }],
  LokriScreen: [{ path: readPath }],
  NubeloScreen: [{ path: readPath }],
  ViralScreen: [{ path: readPath }],
};

/**
 * Returns the allowed params. Drops unknown params, and rejected values that the screen can do without. Returns
 * `undefined` if a listed param has a forbidden value.
 */
function readParams(list: AllowedParams, linkParams: object): Record<string, unknown> | undefined {
  const readers = new Map(
    list.flatMap((each) => (typeof each === 'string' ? [[each, readWord]] : Object.entries(each))),
  );
  const accepted: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(linkParams)) {
    const reader = readers.get(name) ?? readers.get(wildcard);
    if (!reader || value === null || value === undefined) continue;
    const cleanValue =
      typeof reader === 'function' ? reader(value, name) : readParams(reader, Object(value));
    if (cleanValue !== undefined) accepted[name] = cleanValue;
    else if (readers.has(name) && !isDisplayText(reader)) return undefined;
  }
  return accepted;
}

/** Returns the params that the screen accepts from a link, or `undefined` if the link contains a forbidden value. */
export const sanitizeLinkParams = (name: RouteName, linkParams: object) =>
  readParams([labels, ...((allowedParams[name] ?? []) as AllowedParams)], linkParams);
