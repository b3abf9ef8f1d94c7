import type { User } from './Accounts';
import { type Feature, userOf } from './Backend';
import { connection, type Paging } from './connection';
import { dealOf } from './deals';
import { newId } from './newId';
import type { Product } from './Product';
import { productWith } from './productList';

interface Visit {
  product: Product;
  /** Counts down, so that the latest stands first. */
  place: number;
}

/** Which product pages somebody opened: the lists of recently viewed products follow. */
export function visits(): Feature {
  const byUser = new Map<string, Visit[]>();
  const visitsOf = ({ _id }: User) => byUser.get(_id) ?? [];
  let nextPlace = -1;

  const list = (all: Visit[], paging: Paging) =>
    connection(all, paging, 20, {
      nodeOf: ({ product }) => product,
      placeOf: ({ place }) => place,
    });

  return {
    rest: {
      'POST /backend/users/visits': (call) => {
        const user = userOf(call);
        const product = productWith(call.body.itemId);
        if (product) {
          const others = visitsOf(user).filter((visit) => visit.product !== product);
          byUser.set(user._id, [{ product, place: nextPlace-- }, ...others]);
        }
        return { status: 200, data: { visitId: newId() } };
      },
    },
    fields: {
      User: {
        recentViewedProducts: (owner: User, paging: Paging) => list(visitsOf(owner), paging),
        visitedDealProducts: (owner: User, paging: Paging) =>
          list(
            visitsOf(owner).filter(({ product }) => dealOf(product, { dealType: 'timeDeal' })),
            paging,
          ),
      },
    },
  };
}
