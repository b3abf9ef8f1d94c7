/*
 * Records which products a user opens and lists them page by page, either all of them or only
 * those that are on sale in a running time deal. Both lists share toPage, which shows products but
 * takes cursors from the visits.
 */
import type { Database } from '../database/createDatabase';
import { runningDealOf } from '../deals/deals';
import { type Feature, requireUser } from '../server/Feature';
import { newId } from '../server/newId';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';

const toPage = (entries: ReturnType<Database['visits']['forUser']>, paging: Paging) =>
  toConnection(entries, paging, 20, {
    toNode: ({ product }) => product,
    getCursor: ({ position }) => position,
  });

export const recentlyViewedProductFeature = ({ clock, products, visits }: Database): Feature => ({
  rest: {
    'POST /backend/users/visits': (request) => {
      const product = products.findById(request.body.itemId);
      // An unknown product is skipped, yet the answer still has a new visitId.
      if (product) visits.add(requireUser(request), product);
      return { status: 200, data: { visitId: newId() } };
    },
  },
  fields: {
    User: {
      recentViewedProducts: (owner: User, paging: Paging) => toPage(visits.forUser(owner), paging),
      // Filters before paging, so that unsuitable products take up no places on a page.
      visitedDealProducts: (owner: User, paging: Paging) =>
        toPage(
          visits
            .forUser(owner)
            .filter(
              ({ product }) =>
                !product.soldOut && runningDealOf(product, clock.now(), { dealType: 'timeDeal' }),
            ),
          paging,
        ),
    },
  },
});
