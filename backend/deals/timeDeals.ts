import type { Database } from '../books/createDatabase';
import { cardOf } from '../catalogue/productCards';
import type { Feature } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';
import { type Deal, deals } from './dealDefinitions';
import { endOf, productsIn, toUpcomingProduct } from './deals';

const hour = 60 * 60 * 1000;

interface DealCatalogArgs {
  dealType: string;
  displayVersion?: string | null;
  condition?: { timeDealCondition?: { alwaysVisible?: boolean; c1?: number; c2?: number } };
}

/** The hourly deals that begin next: at night those of the morning. */
function upcomingDeals(hourly: Deal[], now: Date): Deal[] {
  const next = new Date(now.getTime() + hour);
  const coming = hourly.filter((deal) => endOf(deal, next) && !endOf(deal, now));
  return coming.length || !hourly.length ? coming : upcomingDeals(hourly, next);
}

/** The deals of this hour and of the next one. */
export function timeDeals(books: Database): Feature {
  /** The key tells all that the list depends on, the hour too: its later pages go on with the same products. */
  function catalog(key: string) {
    const [dealType, version, always, c1, c2, at] = key.split(':');
    const now = new Date(Number(at));
    const ofType = deals.filter(({ type }) => type === dealType);
    const hourly = ofType.filter(({ openUntil }) => openUntil);
    const products =
      version === 'next' || always === 'true'
        ? upcomingDeals(hourly, now).flatMap((deal) =>
            productsIn(books, deal).map((product) => toUpcomingProduct(product, deal)),
          )
        : [
            ...hourly.filter((deal) => endOf(deal, now)),
            ...ofType.filter(({ openUntil }) => !openUntil),
          ].flatMap((deal) => productsIn(books, deal));
    const chosen = products.filter(
      ({ largeCategoryId, mediumCategoryId }) =>
        [-1, largeCategoryId].includes(Number(c1)) && [-1, mediumCategoryId].includes(Number(c2)),
    );
    return {
      _id: key,
      cards: (paging: Paging) =>
        toConnection(chosen, paging, 24, {
          nodeOf: (product, place) => cardOf(product, `deal ${key}`, place),
        }),
    };
  }
  return {
    queries: {
      catalogByDeal: ({ dealType, displayVersion, condition }: DealCatalogArgs) => {
        const { alwaysVisible = false, c1 = -1, c2 = -1 } = condition?.timeDealCondition ?? {};
        const thisHour = Math.floor(books.clock.now().getTime() / hour) * hour;
        return catalog([dealType, displayVersion, alwaysVisible, c1, c2, thisHour].join(':'));
      },
    },
    nodes: { DealCatalog: catalog },
  };
}
