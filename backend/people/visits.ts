import type { Database } from '../books/createDatabase';
import { runningDealOf } from '../deals/deals';
import { type Feature, requireUser } from '../server/Backend';
import { newId } from '../server/newId';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';

const list = (visited: ReturnType<Database['visits']['of']>, paging: Paging) =>
  toConnection(visited, paging, 20, {
    nodeOf: ({ product }) => product,
    placeOf: ({ place }) => place,
  });

/** Whoever opens a product page finds the product in the lists of recently viewed ones. */
export const visits = ({ clock, products, visits }: Database): Feature => ({
  rest: {
    'POST /backend/users/visits': (call) => {
      const product = products.with(call.body.itemId);
      if (product) visits.add(requireUser(call), product);
      return { status: 200, data: { visitId: newId() } };
    },
  },
  fields: {
    User: {
      recentViewedProducts: (owner: User, paging: Paging) => list(visits.of(owner), paging),
      visitedDealProducts: (owner: User, paging: Paging) =>
        list(
          visits
            .of(owner)
            .filter(
              ({ product }) =>
                !product.soldOut && runningDealOf(product, clock.now(), { dealType: 'timeDeal' }),
            ),
          paging,
        ),
    },
  },
});
