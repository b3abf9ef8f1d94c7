import { useCallback } from 'react';
import type { GraphQLTaggedNode, UseMutationConfig } from 'react-relay';
import { ConnectionHandler, type MutationParameters } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';
import { useGuardedMutation } from '../net/useGuardedMutation';

/** Without `userGlobalId`, the wish list in the Relay store isn't updated. */
export type WishOptions<Mutation extends MutationParameters> = UseMutationConfig<Mutation> & {
  userGlobalId?: string;
};

const wishListOf = (userGlobalId: string) =>
  ConnectionHandler.getConnectionID(userGlobalId, 'WishProductsLoaderUser_wishProductList');

interface Wish<Mutation extends MutationParameters> {
  hookName: string;
  /** The `__typename` of a successful response. */
  confirmation: string;
  isWished: boolean;
  /** Returns the product's Relay id if the response is successful. */
  getProductId: (response: Mutation['response']) => string | undefined;
}

/**
 * Returns a function that adds a product to the wish list, or removes it if `isWished` is false. Also returns whether a
 * request is in flight. Define `getProductId` outside of the component, so that the returned function stays the same.
 */
export function useWishMutation<Mutation extends MutationParameters>(
  document: GraphQLTaggedNode,
  { hookName, confirmation, isWished, getProductId }: Wish<Mutation>,
) {
  const [send, isInFlight] = useGuardedMutation<Mutation>(document, hookName, confirmation);
  const handleWish = useCallback(
    ({ userGlobalId, ...options }: WishOptions<Mutation>) => {
      const updateWishList: typeof options.updater = (store, response) => {
        const id = response && getProductId(response);
        if (!id) return;
        store.get(id)?.setValue(isWished, 'wished');
        if (userGlobalId)
          (isWished ? prependToConnection : removeFromConnection)(
            store,
            wishListOf(userGlobalId),
            id,
          );
      };
      send({
        optimisticUpdater: updateWishList,
        ...options,
        updater: (store, response) => {
          options.updater?.(store, response);
          updateWishList(store, response);
        },
      });
    },
    [send, isWished, getProductId],
  );
  return [handleWish, isInFlight] as const;
}
