/*
 * Lists the products of a deal type, either those on sale in the current hour or those of the
 * deals that open next. The query packs its arguments and the hour into a string key, and
 * `catalog` rebuilds the whole list from that key. The node resolver is the same function, so a
 * list can be fetched again by its `_id` without any stored state.
 */
import { toProductCard } from '../catalog/productCards';
import type { Database } from '../database/createDatabase';
import type { Feature } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import { type Deal, deals } from './dealDefinitions';
import { getAvailableDealProducts, getDealEnd, toUpcomingProduct } from './deals';

const hour = 60 * 60 * 1000;

interface DealCatalogArgs {
  dealType: string;
  displayVersion?: string | null;
  condition?: { timeDealCondition?: { alwaysVisible?: boolean; c1?: number; c2?: number } };
}

/** Returns the deals that open next. At night, these are the first deals of the morning. */
function upcomingDeals(hourlyDeals: Deal[], now: Date): Deal[] {
  // Looks one hour ahead and keeps deals that are open then but closed now; if there are none, it
  // repeats the search from that hour. With the next opening at 07:00, a call at 05:30 tries
  // 06:30, then 07:30. The search ends only if some deal in a non-empty list opens again.
  const next = new Date(now.getTime() + hour);
  const upcoming = hourlyDeals.filter((deal) => getDealEnd(deal, next) && !getDealEnd(deal, now));
  return upcoming.length || !hourlyDeals.length ? upcoming : upcomingDeals(hourlyDeals, next);
}

export function timeDealFeature(database: Database): Feature {
  /** `key` contains the hour, so that all pages of a list show the deals of the same hour. */
  function catalog(key: string) {
    // The order must match the `join` in `catalogByDeal`. The parts are all strings here, hence
    // the comparison with 'true' and the `Number` calls.
    const [dealType, version, isAlwaysVisible, c1, c2, timestamp] = key.split(':');
    const now = new Date(Number(timestamp));
    const matchingDeals = deals.filter(({ type }) => type === dealType);
    const hourlyDeals = matchingDeals.filter(({ getOpenUntil }) => getOpenUntil);
    const products =
      version === 'next' || isAlwaysVisible === 'true'
        ? upcomingDeals(hourlyDeals, now).flatMap((deal) =>
            getAvailableDealProducts(database, deal).map((product) =>
              toUpcomingProduct(product, deal),
            ),
          )
        : [
            ...hourlyDeals.filter((deal) => getDealEnd(deal, now)),
            ...matchingDeals.filter(({ getOpenUntil }) => !getOpenUntil),
          ].flatMap((deal) => getAvailableDealProducts(database, deal));
    // A filter of -1 finds itself in the array and so admits every category, while `c1` = 5 admits
    // only products whose `largeCategoryId` is 5.
    const categoryProducts = products.filter(
      ({ largeCategoryId, mediumCategoryId }) =>
        [-1, largeCategoryId].includes(Number(c1)) && [-1, mediumCategoryId].includes(Number(c2)),
    );
    return {
      _id: key,
      cards: (paging: Paging) =>
        toConnection(categoryProducts, paging, 24, {
          toNode: (product, position) => toProductCard(product, `deal ${key}`, position),
        }),
    };
  }
  return {
    queries: {
      catalogByDeal: ({ dealType, displayVersion, condition }: DealCatalogArgs) => {
        const { alwaysVisible = false, c1 = -1, c2 = -1 } = condition?.timeDealCondition ?? {};
        // Rounds down to the full hour, so 14:05 and 14:55 give the same key.
        const thisHour = Math.floor(database.clock.now().getTime() / hour) * hour;
        return catalog([dealType, displayVersion, alwaysVisible, c1, c2, thisHour].join(':'));
      },
    },
    nodes: { DealCatalog: catalog },
  };
}
