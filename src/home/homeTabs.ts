/*
 * Builds the tabs of the home from the user's state, the brand weeks and the categories. The
 * helpers turn each source into a list of tabs, possibly empty, and `homeTabs` joins these lists
 * in a fixed order and then drops repeated names. Nothing is stored or requested here.
 */
import type { injectedComponents } from '../navigation/injectedComponents';
import type { LargeCategory } from '../net/endpoints/recommendations';
import { CategoryRename } from '../text/CategoryRename';
import { ColorPalette } from '../ui/ColorPalette';
import { homeFeedCategoryName } from './preloadHomeFeed';
import type { TopNavigationTab } from './useTopNavigation';

export interface HomeTab {
  /** Name of the route. Also the label of the tab if the tab has no image. */
  name: string;
  /**
   * Tied to the keys of `injectedComponents`, so a renamed component causes a type error here
   * instead of a tab without a screen.
   */
  screen:
    | 'HomeRecommendTab'
    | Exclude<keyof typeof injectedComponents, 'SignUpNudgeBottomSheet' | 'HomeSection'>;
  params?: Record<string, unknown>;
  /** The URL of an image, or the name of a bundled image. */
  picture?: { uri: string; top: number } | 'BrandDealTabIcon' | 'MainBannerTabIcon';
  /** Color of the line below the open tab. */
  color?: string;
  /** Disables swiping between tabs, because the web page uses horizontal swipes itself. */
  isSwipeOff?: boolean;
}

interface HomeTabConditions {
  isGuest: boolean;
  isBrandDealV2: boolean;
  isBrandWeekAOpened: boolean;
  isBrandWeekBOpened: boolean;
  /**
   * The position matters: the first entry describes brand week A, the second brand week B.
   */
  topNavigation?: TopNavigationTab[];
  /** In the order of the tabs. */
  categories: LargeCategory[];
}

/**
 * `params` is spread last, so a caller can add params or replace the defaults.
 */
const webPage = (url: string, params?: object): Pick<HomeTab, 'screen' | 'params'> => ({
  screen: 'WebviewScreen',
  params: {
    enteringComponent: 'Home_MainBanner',
    timer: 0,
    isCleared: true,
    url,
    isFullScreen: true,
    ...params,
  },
});
const shopPage = (url: string) => webPage(url, { webviewPrefixType: 'shop' });

/**
 * Returns a list with one tab or none, ready to be spread. An open week without a destination URL
 * gets no tab. `||` replaces an empty name too, which `??` would keep.
 */
const brandWeek = (
  isOpened: boolean,
  tab: TopNavigationTab | undefined,
  defaultName: string,
  top: number,
): HomeTab[] =>
  isOpened && tab?.destinationUrl
    ? [
        {
          name: tab.name || defaultName,
          ...webPage(tab.destinationUrl),
          picture: tab.imageUrl ? { uri: tab.imageUrl, top } : undefined,
          color: tab.selectionColor,
          isSwipeOff: true,
        },
      ]
    : [];

/**
 * The Korean name becomes the name of the route, so categories without one are dropped. `origin`
 * affects only `categoryName`, for example `Home_` and `Food` give `Home_Food`.
 */
export const createCategoryTabs = (categories: LargeCategory[], origin = ''): HomeTab[] =>
  categories
    .filter(({ largeCategoryNames }) => largeCategoryNames.kr)
    .map(({ _id, largeCategoryNames, mediumCategories }) => ({
      name: CategoryRename(largeCategoryNames.kr),
      screen: 'LargeCategoryScreen',
      params: {
        largeCategoryId: _id,
        mediumCategories,
        categoryName: origin + largeCategoryNames.en,
      },
    }));

/**
 * If names repeat, the last tab stays. For a guest, a brand week called `추천` at index 1 gives way
 * to the regular tab at index 2.
 */
export function homeTabs({
  isGuest,
  isBrandDealV2,
  isBrandWeekAOpened,
  isBrandWeekBOpened,
  topNavigation = [],
  categories,
}: HomeTabConditions): HomeTab[] {
  // Depends on the flags alone. An open week removes the tab for brand deals even if the week
  // itself gets no tab for lack of data.
  const isBrandWeek = isBrandWeekAOpened || isBrandWeekBOpened;
  const tabs: HomeTab[] = [
    ...(isGuest ? [{ name: '이벤트', screen: 'NonSignUpOnboardingScreen' } as const] : []),
    ...brandWeek(isBrandWeekAOpened, topNavigation[0], '가을대전', 8),
    ...brandWeek(isBrandWeekBOpened, topNavigation[1], '가을쇼핑위크', 10),
    {
      name: '추천',
      screen: 'HomeRecommendTab',
      params: { categoryName: homeFeedCategoryName },
    },
    ...(isBrandWeek
      ? [{ name: '기획전', ...shopPage('/deals/main-banner') }]
      : ([
          {
            name: '브랜드딜',
            ...(isBrandDealV2
              ? shopPage('/deals/brand-deal')
              : {
                  screen: 'BrandDealContentRouter',
                  params: { categoryName: 'Home_BrandDeal_BrandDeal' },
                }),
            picture: 'BrandDealTabIcon',
            color: ColorPalette.dealRed,
          },
          {
            name: '기획전',
            ...shopPage('/deals/main-banner'),
            picture: 'MainBannerTabIcon',
            color: '#4399ED',
          },
        ] satisfies HomeTab[])),
    ...createCategoryTabs(categories, 'Home_'),
  ];
  // Names from the backend may repeat, but the navigator accepts each name only once.
  return tabs.filter(({ name }, index) => tabs.findLastIndex((tab) => tab.name === name) === index);
}
