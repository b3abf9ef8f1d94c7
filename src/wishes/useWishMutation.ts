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
  productIn: (answer: Mutation['response']) => string | undefined;
}

/**
 * Sends a wish or takes one back, and keeps the user's wish list in line. Whatever was changed ahead of the answer is
 * undone when the server does not confirm it. The same `wish` each time.
 */
export function useWishMutation<Mutation extends MutationParameters>(
  document: GraphQLTaggedNode,
  { hookName, confirmation, isWished, productIn }: Wish<Mutation>,
) {
  const [send, isInFlight] = useGuardedMutation<Mutation>(document, hookName, confirmation);
  const handleWish = useCallback(
    ({ userGlobalId, ...options }: WishOptions<Mutation>) => {
      const change: typeof options.updater = (store, answer) => {
        const id = answer && productIn(answer);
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
        optimisticUpdater: change,
        ...options,
        updater: (store, answer) => {
          options.updater?.(store, answer);
          change(store, answer);
        },
      });
    },
    [send, isWished, productIn],
  );
  return [handleWish, isInFlight] as const;
}
