import { useCallback } from 'react';
import type { GraphQLTaggedNode, UseMutationConfig } from 'react-relay';
import { ConnectionHandler, type MutationParameters } from 'relay-runtime';
import { putFirst, takeOut } from '../net/relayLists';
import { useGuardedMutation } from '../net/useGuardedMutation';

interface WishMutation extends MutationParameters {
  variables: { input: object; connections: readonly string[] };
}

/** Without the user the products change, but no list. */
export type WishOptions<Mutation extends WishMutation> = UseMutationConfig<Mutation> & {
  userGlobalId?: string;
};

const wishListOf = (userGlobalId: string) =>
  ConnectionHandler.getConnectionID(userGlobalId, 'WishProductsLoaderUser_wishProductList');

interface Wish<Mutation extends WishMutation> {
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
export function useWishMutation<Mutation extends WishMutation>(
  document: GraphQLTaggedNode,
  { hookName, confirmation, isWished, productIn }: Wish<Mutation>,
) {
  const [send, isInFlight] = useGuardedMutation<Mutation>(document, hookName, confirmation);
  const handleWish = useCallback(
    ({ userGlobalId, variables, ...options }: WishOptions<Mutation>) => {
      const ownList = userGlobalId ? [wishListOf(userGlobalId)] : [];
      const connections = [...ownList, ...variables.connections];
      send({
        ...options,
        variables: { ...variables, connections },
        // The documents name the lists as well, but change only those that are loaded by then.
        updater: (store, answer) => {
          options.updater?.(store, answer);
          const id = answer && productIn(answer);
          if (!id) return;
          store.get(id)?.setValue(isWished, 'wished');
          (isWished ? putFirst : takeOut)(store, connections, id);
        },
      });
    },
    [send, isWished, productIn],
  );
  return [handleWish, isInFlight] as const;
}
