import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import type { FarmRouteParams } from '../navigation/FarmRouteParams';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { ParamsOf } from '../navigation/RouteParams';
import type { RouteName } from '../navigation/routes';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';

/** Returns the value that the screen gets, or `undefined` if a link must not set it. */
type Reader = (value: unknown, name?: string) => string | number | boolean | undefined;
/** A param that is listed only by name is checked by `readWord`. */
type AllowedParams<Name extends string = string> = (
  | Name
  | { [Param in Name]?: Reader | AllowedParams }
)[];

/**
 * Rejects characters that a complete URL, a script or a JSON object needs, such as ":", "(" and "{". Don't decode the
 * result: a percent code could turn into one of these characters.
 */
const readWord: Reader = (value) =>
  typeof value === 'number' ||
  typeof value === 'boolean' ||
  (typeof value === 'string' && /^(?!.*\/\/)[\p{L}\p{N} _/&+,%!~·-]{0,100}$/u.test(value))
    ? value
    : undefined;

/** Rejects long texts, and texts with a phone or account number. */
const readTitle: Reader = (value) =>
  /^(?!.*(\d[^\p{L}\d]*){7}).{0,30}$/u.test(String(value)) ? readWord(value) : undefined;

/** Accepts the characters of `readWord`, "#" and parentheses, as in "deals#top" and "Home(a)". */
const readLabel: Reader = (value) =>
  typeof value === 'string' && readWord(value.replace(/[#()]/g, ' ')) !== undefined
    ? value
    : undefined;

/** If a title or label is forbidden, the link still opens the screen, but without this text. */
const isDisplayText = (reader: Reader | AllowedParams) =>
  reader === readTitle || reader === readLabel;

/** Links must not set these params. Otherwise, the user could act in an attacker's session. */
const sessionNames = ['token', 'userToken', 'userId'];

/** Rejects URLs with a fragment ("#…"), because web pages send commands to the app in fragments. */
function parseSafeUrl(text: string) {
  const url = URL.canParse(text) ? new URL(text) : undefined;
  for (const name of sessionNames) if (url?.searchParams.has(name)) url.searchParams.delete(name);
  return url && /^https?:$/.test(url.protocol) && !url.hash ? url : undefined;
}

/** Accepts a path. "//host" would lead to another website. */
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

/** In `allowedParams`, "*" matches all params that have no entry of their own. */
const wildcard = '*';
/** Drops `webviewPrefixType`, because `readPage` already returns a complete URL. */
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

/** Additional params that links may set, by screen. Don't add amounts or times, which only the app may set. */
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

/** Returns `undefined` if these params must not open the screen. */
export const sanitizeLinkParams = (name: RouteName, linkParams: object) =>
  readParams([labels, ...((allowedParams[name] ?? []) as AllowedParams)], linkParams);
