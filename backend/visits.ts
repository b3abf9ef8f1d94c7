import type { User } from './Accounts';
import { type Feature, userOf } from './Backend';
import { connection, type Paging } from './connection';
import { dealOf } from './deals';
import { newId } from './newId';
import { productWith } from './productList';
import type { Visit, VisitBook } from './VisitBook';

const list = (visits: Visit[], paging: Paging) =>
  connection(visits, paging, 20, {
    nodeOf: ({ product }) => product,
    placeOf: ({ place }) => place,
  });

/** Whoever opens a product page finds the product in the lists of recently viewed ones. */
export const visits = (book: VisitBook): Feature => ({
  rest: {
    'POST /backend/users/visits': (call) => {
      const product = productWith(call.body.itemId);
      if (product) book.add(userOf(call), product);
      return { status: 200, data: { visitId: newId() } };
    },
  },
  fields: {
    User: {
      recentViewedProducts: (owner: User, paging: Paging) => list(book.of(owner), paging),
      visitedDealProducts: (owner: User, paging: Paging) =>
        list(
          book.of(owner).filter(({ product }) => dealOf(product, { dealType: 'timeDeal' })),
          paging,
        ),
    },
  },
});
