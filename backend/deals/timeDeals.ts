import type { Books } from '../books/createBooks';
import { cardOf } from '../catalogue/productCards';
import type { Feature } from '../server/Backend';
import { connection, type Paging } from '../server/connection';
import { deals } from './dealList';
import { endOf, productsIn } from './deals';

const hour = 60 * 60 * 1000;

interface Asked {
  dealType: string;
  displayVersion?: string | null;
  condition?: { timeDealCondition?: { alwaysVisible?: boolean; c1?: number; c2?: number } };
}

/** The deals of this hour and of the next one. */
export function timeDeals(books: Books): Feature {
  /** The key tells all that the list depends on, the hour too: its later pages go on with the same products. */
  function catalog(key: string) {
    const [dealType, version, always, c1, c2, at] = key.split(':');
    const now = new Date(Number(at));
    const isIn = (time: Date) => (deal: (typeof deals)[number]) => endOf(deal, time) !== undefined;
    const offered = deals.filter(({ type }) => type === dealType);
    const next = new Date(now.getTime() + hour);
    const shown =
      always === 'true'
        ? offered.filter(({ openUntil }) => openUntil)
        : version === 'next'
          ? offered.filter((deal) => isIn(next)(deal) && !isIn(now)(deal))
          : [
              ...offered.filter((deal) => deal.openUntil && isIn(now)(deal)),
              ...offered.filter(({ openUntil }) => !openUntil),
            ];
    const products = shown
      .flatMap((deal) => productsIn(books, deal))
      .filter(
        ({ soldOut, largeCategoryId, mediumCategoryId }) =>
          !soldOut &&
          [-1, largeCategoryId].includes(Number(c1)) &&
          [-1, mediumCategoryId].includes(Number(c2)),
      );
    return {
      _id: key,
      cards: (paging: Paging) =>
        connection(products, paging, 24, {
          nodeOf: (product, place) => cardOf(product, `deal ${key}`, place),
        }),
    };
  }
  return {
    queries: {
      catalogByDeal: ({ dealType, displayVersion, condition }: Asked) => {
        const { alwaysVisible = false, c1 = -1, c2 = -1 } = condition?.timeDealCondition ?? {};
        const thisHour = Math.floor(books.clock.now().getTime() / hour) * hour;
        return catalog([dealType, displayVersion, alwaysVisible, c1, c2, thisHour].join(':'));
      },
    },
    nodes: { DealCatalog: catalog },
  };
}
