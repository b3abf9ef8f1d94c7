import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';

const createError = (message: string) => ({ __typename: 'WishProductErrorResponse', message });

export const wishFeature = ({ accounts, products, wishes }: Database): Feature => ({
  fields: {
    Product: {
      wished: (product: Product, _args: unknown, { user }) =>
        user !== undefined && wishes.forUser(user).some((wish) => wish.product === product),
    },
    User: {
      wishProductList: (owner: User, paging: Paging) =>
        toConnection(wishes.forUser(owner), paging, 20, {
          toNode: ({ product }) => product,
          getCursor: ({ position }) => position,
        }),
    },
  },
  mutations: {
    createWishProduct: ({ input }: { input: { productId: string } }, { user }) => {
      const product = products.findById(input.productId);
      if (!user || !product) return createError('찜할 수 없는 상품입니다.');
      if (product.isViralItem) return createError('링크로만 살 수 있는 상품은 찜할 수 없습니다.');
      const { position } = wishes.add(user, product);
      return {
        __typename: 'CreateWishProductSuccessResponse',
        productEdge: { cursor: String(position), node: product },
      };
    },
    deleteWishProduct: ({ input }: { input: { productId: string } }, { user }) => {
      const product = products.findById(input.productId);
      if (!user || !product) return createError('찜 목록에 없는 상품입니다.');
      wishes.remove(user, product);
      return { __typename: 'DeleteWishProductSuccessResponse', product };
    },
    migrateWishList: ({ anonymousUserId }: { anonymousUserId: string }, { user }) => {
      if (!user || !accounts.hasTakenOver(user, anonymousUserId))
        return { __typename: 'MigrationWishListFailure', reason: 'NOT_YOUR_GUEST' };
      const migratedCount = wishes.move({ _id: anonymousUserId }, user);
      return { __typename: 'MigrationWishListSuccess', migratedCount };
    },
  },
});
