import type { Database } from '../database/createDatabase';
import type { Flags, Toggle } from '../database/FeatureFlags';
import { pictureUrlsOf } from '../seeds/productList';
import type { Feature } from '../server/Feature';

function createSignUpOffer({ products }: Database, origin: string): Toggle {
  const tomatoProduct = products.farmProducts.find(({ picture }) => picture === 'basket:tomato')!;
  return {
    testName: 'signUpLure',
    signUpLureToggle: true,
    componentInfo: [
      {
        index: 9,
        itemImage: pictureUrlsOf(tomatoProduct, origin)[0],
        itemTitle: '[무료 농장] 키우면 집으로 오는 토마토',
        previousPrice: tomatoProduct.variants[0]!.individualPurchasePrice,
        type: 'NonSignUpUserGrovio',
      },
    ],
  };
}

const allUsers = { abRatio: [0, 100] };

const homeToggles = (origin: string): Toggle[] => {
  const createQuickLink = (text: string, picture: string, screen: string, props: object = {}) => ({
    ...allUsers,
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
    { ...allUsers, mainBannerAd: true },
    { ...allUsers, baroArrive: true },
    { ...allUsers, reviewModalOn: true, testName: 'reviewModalAgain1123' },
    { mainShortBanner: true },
    { ...allUsers, priceComparisonModal0222: true },
    { ...allUsers, wempaQuickLink: true },
    { ...allUsers, isKeshoOn: true },
    { ...allUsers, isJolvyBrainTeaserQuickLinkOn: true },
    { ...allUsers, isDramaQuickLinkOn: true },
    { ...allUsers, isWatermelonQuickLinkOn: true },
    { ...allUsers, isTreasureHuntQuickLinkOn: true },
    { isFrundleQuickLinkOn: true, pemzi: true, lokriQuickLink: true, shorts: true },
    { GrovioQuickLink: true, DailyCheckInWaterExchange: true, checkInBrandDeal: true },
    createQuickLink('팀구매', '1/busts-in-silhouette', 'MainCImminentScreen'),
    createQuickLink('구매후기', '2/star', 'ReviewGatherScreen'),
    createQuickLink('브랜드딜', '8/shopping-bags', 'BrandDealScreen'),
    createQuickLink('최저가', '6/money-with-wings', 'WebviewScreen', {
      url: `${origin}/shop/deals/price-lab/home`,
    }),
  ];
};

export function featureFlagFeature(database: Database): Feature {
  const { featureFlags: flagStore } = database;
  return {
    queries: {
      experiment: ({ key }: { key: string }) => ({
        _id: key,
        key,
        value: String(flagStore.flags[key] ?? 'a'),
      }),
    },
    rest: {
      'GET /account/legacy/api/v1/users/toggles': ({ origin }) => ({
        status: 200,
        data: [...flagStore.toggles, ...homeToggles(origin), createSignUpOffer(database, origin)],
      }),
      'GET /varilo/users/:id/features': ({ query }) => ({
        features: (query.feature_keys ?? '')
          .split(',')
          .map((key) => ({ key, value: String(flagStore.flags[key] ?? false) })),
      }),
      'GET /tab/v1/tabs': ({ query }) => {
        const { eventButton } = flagStore;
        const isRequested = eventButton && query.tabType === 'BOTTOM_EVENT_BUTTON';
        const displayTime = { startDateTime: '2000-01-01', endDateTime: '2100-01-01' };
        return {
          status: 200,
          data: isRequested ? [{ ...eventButton, tabDisplayDateTime: displayTime }] : [],
        };
      },
    },
    simulations: {
      toggles: (body: { toggles: Toggle[] }) => {
        flagStore.toggles = [...body.toggles, ...flagStore.toggles];
      },
      flags: (body: { flags: Flags }) => {
        Object.assign(flagStore.flags, body.flags);
      },
    },
  };
}
