import type { Database } from '../books/createDatabase';
import type { Flags, Toggle } from '../books/FeatureFlags';
import { picturesOf } from '../seeds/productList';
import type { Feature } from '../server/Backend';

/** What a guest finds among the products of a grid. */
function offersForGuests({ products }: Database, origin: string): Toggle {
  const tomatoes = products.harvests.find(({ picture }) => picture === 'basket:tomato')!;
  return {
    testName: 'signUpLure',
    signUpLureToggle: true,
    componentInfo: [
      {
        index: 9,
        itemImage: picturesOf(tomatoes, origin)[0],
        itemTitle: '[무료 농장] 키우면 집으로 오는 토마토',
        previousPrice: tomatoes.variants[0]!.individualPurchasePrice,
        type: 'NonSignUpUserGrovio',
      },
    ],
  };
}

const forEverybody = { abRatio: [0, 100] };

/** The parts of the home that a deployment switches on: those that lead to something. */
const homeToggles = (origin: string): Toggle[] => {
  const service = (text: string, picture: string, screen: string, props: object = {}) => ({
    ...forEverybody,
    isPMFToggle: true,
    toggleName: text,
    testName: `quickLink_${picture}`,
    isActive: true,
    text,
    imageUrl: `${origin}/pictures/emblems/${picture}.png`,
    screen,
    props,
  });
  return [
    { ...forEverybody, mainBannerAd: true },
    { ...forEverybody, baroArrive: true },
    { ...forEverybody, reviewModalOn: true, testName: 'reviewModalAgain1123' },
    { mainShortBanner: true },
    { ...forEverybody, priceComparisonModal0222: true },
    { ...forEverybody, wempaQuickLink: true },
    { ...forEverybody, isKeshoOn: true },
    { ...forEverybody, isJolvyBrainTeaserQuickLinkOn: true },
    { ...forEverybody, isDramaQuickLinkOn: true },
    { ...forEverybody, isWatermelonQuickLinkOn: true },
    { ...forEverybody, isTreasureHuntQuickLinkOn: true },
    { isFrundleQuickLinkOn: true, pemzi: true, lokriQuickLink: true, shorts: true },
    { GrovioQuickLink: true, DailyCheckInWaterExchange: true, checkInBrandDeal: true },
    service('팀구매', '1/busts-in-silhouette', 'MainCImminentScreen'),
    service('구매후기', '2/star', 'ReviewGatherScreen'),
    service('브랜드딜', '8/shopping-bags', 'BrandDealScreen'),
    service('최저가', '6/money-with-wings', 'WebviewScreen', {
      url: `${origin}/shop/deals/price-lab/home`,
    }),
  ];
};

/** What a deployment switches on and off: the server's toggles, the gateway's flags and the tabs it adds. */
export function featureFlags(books: Database): Feature {
  const { switches } = books;
  return {
    queries: {
      /** Everybody is in group "a" unless a flag says otherwise. */
      experiment: ({ key }: { key: string }) => ({
        _id: key,
        key,
        value: String(switches.flags[key] ?? 'a'),
      }),
    },
    rest: {
      'GET /account/legacy/api/v1/users/toggles': ({ origin }) => ({
        status: 200,
        data: [...switches.toggles, ...homeToggles(origin), offersForGuests(books, origin)],
      }),
      'GET /varilo/users/:id/features': ({ query }) => ({
        features: (query.feature_keys ?? '')
          .split(',')
          .map((key) => ({ key, value: String(switches.flags[key] ?? false) })),
      }),
      'GET /tab/v1/tabs': ({ query }) => {
        const { eventButton } = switches;
        const isAsked = eventButton && query.tabType === 'BOTTOM_EVENT_BUTTON';
        const always = { startDateTime: '2000-01-01', endDateTime: '2100-01-01' };
        return {
          status: 200,
          data: isAsked ? [{ ...eventButton, tabDisplayDateTime: always }] : [],
        };
      },
    },
    acts: {
      toggles: (order: { toggles: Toggle[] }) => {
        switches.toggles = [...order.toggles, ...switches.toggles];
      },
      flags: (order: { flags: Flags }) => {
        Object.assign(switches.flags, order.flags);
      },
    },
  };
}
