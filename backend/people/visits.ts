import type { Books } from '../books/createBooks';
import { runningDealOf } from '../deals/deals';
import { type Feature, userOf } from '../server/Backend';
import { connection, type Paging } from '../server/connection';
import { newId } from '../server/newId';
import type { User } from '../server/User';

const list = (visited: ReturnType<Books['visits']['of']>, paging: Paging) =>
  connection(visited, paging, 20, {
    nodeOf: ({ product }) => product,
    placeOf: ({ place }) => place,
  });

/** Whoever opens a product page finds the product in the lists of recently viewed ones. */
export const visits = ({ clock, products, visits }: Books): Feature => ({
  rest: {
    'POST /backend/users/visits': (call) => {
      const product = products.with(call.body.itemId);
      if (product) visits.add(userOf(call), product);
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
