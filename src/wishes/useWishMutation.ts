import { useCallback } from 'react';
import type { GraphQLTaggedNode, UseMutationConfig } from 'react-relay';
import { ConnectionHandler, type MutationParameters } from 'relay-runtime';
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

/**
 * Sends a wish or takes one back, and keeps the user's wish list in line. Whatever was changed ahead of the answer is
 * undone when the server does not confirm it.
 */
export function useWishMutation<Mutation extends WishMutation>(
  document: GraphQLTaggedNode,
  hookName: string,
  confirmation: string,
) {
  const [send, isInFlight] = useGuardedMutation<Mutation>(document, hookName, confirmation);
  const handleWish = useCallback(
    ({ userGlobalId, variables, ...options }: WishOptions<Mutation>) => {
      const lists = userGlobalId ? [wishListOf(userGlobalId)] : [];
      send({
        ...options,
        variables: { ...variables, connections: [...lists, ...variables.connections] },
      });
    },
    [send],
  );
  return [handleWish, isInFlight] as const;
}
