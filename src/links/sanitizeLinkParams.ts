import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import type { FarmRouteParams } from '../navigation/FarmRouteParams';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { ParamsOf } from '../navigation/RouteParams';
import type { RouteName } from '../navigation/routes';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';

/** Gives a value as the screen may have it, or nothing if no link may say that. */
type Reader = (value: unknown, name?: string) => string | number | boolean | undefined;
/** Names of words, and how to read whatever else there is. */
type AllowedParams<Name extends string = string> = (
  | Name
  | { [Param in Name]?: Reader | AllowedParams }
)[];

/** An id, a name or a switch: no address, no script and no record can be written with these characters. */
const readWord: Reader = (value) =>
  typeof value === 'number' ||
  typeof value === 'boolean' ||
  (typeof value === 'string' && /^(?!.*\/\/)[\p{L}\p{N} _/&+,%!~·-]{0,100}$/u.test(value))
    ? value
    : undefined;

/** A title of a list, as messages write it: short, and without a number to call or to pay to. */
const readTitle: Reader = (value) =>
  /^(?!.*(\d[^\p{L}\d]*){7}).{0,30}$/u.test(String(value)) ? readWord(value) : undefined;

/** From where the user came. Lists put where they stand behind their name. */
const readLabel: Reader = (value) =>
  typeof value === 'string' && readWord(value.replace(/[#()]/g, ' ')) !== undefined
    ? value
    : undefined;

/** Without them a screen still shows what was meant, under a title of its own. */
const isDisplayText = (reader: Reader | AllowedParams) =>
  reader === readTitle || reader === readLabel;

/** By these pages know whose session it is. With one from a link the user would act for whoever wrote that. */
const sessionNames = ['token', 'userToken', 'userId'];

/** An address is judged as the web view will read it. A fragment could pass for a command of the page's own. */
function parseSafeUrl(text: string) {
  const url = URL.canParse(text) ? new URL(text) : undefined;
  for (const name of sessionNames) if (url?.searchParams.has(name)) url.searchParams.delete(name);
  return url && /^https?:$/.test(url.protocol) && !url.hash ? url : undefined;
}

/** A page below the first one of a service, which puts its own address before it. "//host" would lead away. */
const readPath: Reader = (value) => {
  const origin = 'https://service';
  const url = String(value).startsWith('/') ? parseSafeUrl(origin + value) : undefined;
  return url?.pathname.startsWith('//') ? undefined : url?.href.slice(origin.length);
};

/** A page of ours. A path alone is one of the shop's site. */
const readPage: Reader = (value) => {
  const shopPath = readPath(value);
  const url = parseSafeUrl(shopPath ? AppConfig.shopUrl + shopPath : String(value));
  return url && isAllowedOrigin(url.href) ? url.href : undefined;
};

/** Any screen may learn them. */
const labels = {
  enteringComponent: readLabel,
  initialComponent: readLabel,
  isFrom: readLabel,
  journeyBlock: readLabel,
};

/**
 * In place of a name: all others, as far as they are words. The page learns them, whose address could say the same. That
 * one is whole already, and wants no prefix.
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
 * What a link may bring to a screen, beside the labels: ids, and addresses of ours. Records, amounts, times and the steps
 * of something half finished come from the application alone.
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

/** Gives nothing if an id or an address is refused. Refused words and what is not listed are left out. */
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

/** What the screen gets of all that a link says. Gives nothing for a link that says what none may say. */
export const sanitizeLinkParams = (name: RouteName, linkParams: object) =>
  readParams([labels, ...((allowedParams[name] ?? []) as AllowedParams)], linkParams);
