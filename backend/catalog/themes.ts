import type { Database } from '../database/createDatabase';
import { ratingOf } from '../reviews/reviews';
import { getMidnightOverAnHourAway } from '../seeds/koreanDays';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';

interface Theme {
  screenTitle: string;
  title1: string;
  title2: string;
  picture: string;
  backgroundColor: string;
  includes: (product: Product) => boolean;
}

const themes: Record<string, Theme> = {
  groceryTopReviewItems: {
    screenTitle: '주미보가 100% 보장',
    title1: '주미보가 100% 보장',
    title2: '최근 1주간 가장 호평받은 상품 엄선',
    picture: 'groceries',
    backgroundColor: '#FFF4E3',
    includes: (product) => product.largeCategoryId === 3 && ratingOf(product).average >= 4.5,
  },
  cozyHome: {
    screenTitle: '포근한 집 만들기',
    title1: '포근한 집 만들기',
    title2: '침구부터 조명까지 한 번에',
    picture: 'living',
    backgroundColor: '#EAF3EC',
    includes: ({ largeCategoryId }) => largeCategoryId === 9,
  },
};

const day = 24 * 60 * 60 * 1000;

export function themeFeature({ clock, products }: Database): Feature {
  function findTheme(screenName: string, origin: string) {
    if (!Object.hasOwn(themes, screenName)) return null;
    const { includes, picture, ...titles } = themes[screenName]!;
    return {
      _id: screenName,
      meta: {
        ...titles,
        screenName,
        imageUri: `${origin}/pictures/shop/${picture}.png`,
        imageWidth: 343,
        imageHeight: 120,
        underlineColor: '#FF3E3E',
        isHorizontal: false,
        isOngoing: true,
        eventStartedAt: new Date(clock.now().getTime() - 3 * day).toISOString(),
        eventEndsAt: new Date(
          getMidnightOverAnHourAway(clock.now()).getTime() + 4 * day,
        ).toISOString(),
      },
      products: (paging: Paging) =>
        toConnection(
          products
            .getOnSale()
            .filter(includes)
            .sort((a, b) => ratingOf(b).count - ratingOf(a).count),
          paging,
          10,
        ),
    };
  }

  return {
    queries: {
      legacyTheme: ({ screenName }: { screenName: string }, { origin }) =>
        findTheme(screenName, origin),
    },
    nodes: { LegacyTheme: (key, { origin }) => findTheme(key, origin) },
  };
}
