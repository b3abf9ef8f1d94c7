import { useCallback } from 'react';
import type { GraphQLTaggedNode, UseMutationConfig } from 'react-relay';
import { ConnectionHandler, type MutationParameters } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';
import { useGuardedMutation } from '../net/useGuardedMutation';

/** Without the user the products change, but no list. */
export type WishOptions<Mutation extends MutationParameters> = UseMutationConfig<Mutation> & {
  userGlobalId?: string;
};

const wishListOf = (userGlobalId: string) =>
  ConnectionHandler.getConnectionID(userGlobalId, 'WishProductsLoaderUser_wishProductList');

interface Wish<Mutation extends MutationParameters> {
  hookName: string;
  /** The type of the answer that confirms it. */
  confirmation: string;
  isWished: boolean;
  /** The product's global id in an answer that confirms it. */
  getProductId: (response: Mutation['response']) => string | undefined;
}

/**
 * Sends a wish or takes one back, and keeps the user's wish list in line. Whatever was changed ahead of the answer is
 * undone when the server does not confirm it. The second argument must not change between renders.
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
