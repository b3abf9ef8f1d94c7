import type { Database } from '../books/createDatabase';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';

const refusal = (message: string) => ({ __typename: 'WishProductErrorResponse', message });

/** The products that somebody marked with the heart, guests included. */
export const wishes = ({ accounts, products, wishes }: Database): Feature => ({
  fields: {
    Product: {
      wished: (product: Product, _args: unknown, { user }) =>
        user !== undefined && wishes.of(user).some((wish) => wish.product === product),
    },
    User: {
      wishProductList: (owner: User, paging: Paging) =>
        toConnection(wishes.of(owner), paging, 20, {
          nodeOf: ({ product }) => product,
          placeOf: ({ place }) => place,
        }),
    },
  },
  mutations: {
    createWishProduct: ({ input }: { input: { productId: string } }, { user }) => {
      const product = products.with(input.productId);
      if (!user || !product) return refusal('찜할 수 없는 상품입니다.');
      if (product.isViralItem) return refusal('링크로만 살 수 있는 상품은 찜할 수 없습니다.');
      const { place } = wishes.add(user, product);
      return {
        __typename: 'CreateWishProductSuccessResponse',
        productEdge: { cursor: String(place), node: product },
      };
    },
    deleteWishProduct: ({ input }: { input: { productId: string } }, { user }) => {
      const product = products.with(input.productId);
      if (!user || !product) return refusal('찜 목록에 없는 상품입니다.');
      wishes.remove(user, product);
      return { __typename: 'DeleteWishProductSuccessResponse', product };
    },
    /** A member takes along what was wished on the same device before the sign-in. */
    migrateWishList: ({ anonymousUserId }: { anonymousUserId: string }, { user }) => {
      if (!user || !accounts.tookOver(user, anonymousUserId))
        return { __typename: 'MigrationWishListFailure', reason: 'NOT_YOUR_GUEST' };
      const migratedCount = wishes.move({ _id: anonymousUserId }, user);
      return { __typename: 'MigrationWishListSuccess', migratedCount };
    },
  },
});
