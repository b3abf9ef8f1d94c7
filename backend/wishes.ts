/*
 * Keeps wish lists in memory, one for each user id, and serves them as a paged list and as a
 * `wished` flag on products. The mutations add and remove wishes or move a guest's list to a
 * member, and answer refusals as data instead of throwing.
 */
import type { Accounts, User } from './books/Accounts';
import type { Product } from './seeds/Product';
import { productWith } from './seeds/productList';
import type { Feature } from './server/Backend';
import { connection, type Paging } from './server/connection';

interface Wish {
  product: Product;
  /** Counts down, so that later wishes stand first and keep their place when others are taken back. */
  place: number;
}

/** The products that somebody marked with the heart, guests included. */
export function wishes(accounts: Accounts): Feature {
  const byUser = new Map<string, Wish[]>();
  const wishesOf = ({ _id }: Pick<User, '_id'>) => byUser.get(_id) ?? [];
  let nextPlace = -1;

  // Wishing a product again moves it to the front instead of listing it twice. With A at -1 and B
  // at -2, wishing A again gives A at -3, then B at -2. Products are compared by identity, so they
  // have to be the objects from the product list.
  const add = (user: User, product: Product) => {
    const others = wishesOf(user).filter((wish) => wish.product !== product);
    const wish = { product, place: nextPlace-- };
    byUser.set(user._id, [wish, ...others]);
    return wish;
  };

  const refusal = (message: string) => ({ __typename: 'WishProductErrorResponse', message });

  return {
    fields: {
      Product: {
        wished: ({ _id }: Product, _args: unknown, { user }) =>
          user !== undefined && wishesOf(user).some(({ product }) => product._id === _id),
      },
      User: {
        wishProductList: (owner: User, paging: Paging) =>
          connection(wishesOf(owner), paging, 20, {
            nodeOf: ({ product }) => product,
            placeOf: ({ place }) => place,
          }),
      },
    },
    mutations: {
      createWishProduct: ({ input }: { input: { productId: string } }, { user }) => {
        const product = productWith(input.productId);
        if (!user || !product) return refusal('찜할 수 없는 상품입니다.');
        if (product.isViralItem) return refusal('링크로만 살 수 있는 상품은 찜할 수 없습니다.');
        const { place } = add(user, product);
        return {
          __typename: 'CreateWishProductSuccessResponse',
          productEdge: { cursor: String(place), node: product },
        };
      },
      // Removing a known product that isn't on the list also succeeds and changes nothing.
      deleteWishProduct: ({ input }: { input: { productId: string } }, { user }) => {
        const product = productWith(input.productId);
        if (!user || !product) return refusal('찜 목록에 없는 상품입니다.');
        byUser.set(
          user._id,
          wishesOf(user).filter((wish) => wish.product !== product),
        );
        return { __typename: 'DeleteWishProductSuccessResponse', product };
      },
      /** A member takes along what was wished on the same device before the sign-in. */
      migrateWishList: ({ anonymousUserId }: { anonymousUserId: string }, { user }) => {
        // Without this check, a member could take over the list of any guest whose id they name.
        if (!user || !accounts.tookOver(user, anonymousUserId))
          return { __typename: 'MigrationWishListFailure', reason: 'NOT_YOUR_GUEST' };
        const left = wishesOf({ _id: anonymousUserId });
        // Lists start with the newest wish and `add` puts each one in front, so the oldest has to
        // go first to keep the order.
        for (const { product } of left.toReversed()) add(user, product);
        // Once the guest's list is gone, a repeated call moves nothing and reports 0.
        byUser.delete(anonymousUserId);
        return { __typename: 'MigrationWishListSuccess', migratedCount: left.length };
      },
    },
  };
}
