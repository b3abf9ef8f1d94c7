/*
 * Records product visits in the shared `VisitBook` and serves them as paged lists. One list has
 * all visits of a user, the other those whose product has a time deal.
 */
import type { User } from './books/Accounts';
import type { Visit, VisitBook } from './books/VisitBook';
import { dealOf } from './deals';
import { productWith } from './seeds/productList';
import { type Feature, userOf } from './server/Backend';
import { connection, type Paging } from './server/connection';
import { newId } from './server/newId';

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
      // An unknown product isn't recorded, yet the client still gets status 200 and a visit id.
      if (product) book.add(userOf(call), product);
      return { status: 200, data: { visitId: newId() } };
    },
  },
  fields: {
    User: {
      recentViewedProducts: (owner: User, paging: Paging) => list(book.of(owner), paging),
      // Filters on each request and leaves the book as it is, so the result follows the current
      // answer of `dealOf`.
      visitedDealProducts: (owner: User, paging: Paging) =>
        list(
          book.of(owner).filter(({ product }) => dealOf(product, { dealType: 'timeDeal' })),
          paging,
        ),
    },
  },
});
