import { useCallback, useRef } from 'react';
import { type GraphQLTaggedNode, type UseMutationConfig, useMutation } from 'react-relay';
import { ConnectionHandler, type MutationParameters } from 'relay-runtime';
import { leaveBreadcrumb, reportFailure } from '../platform/crashReporter';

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
 * Sends a wish or takes one back, and keeps the user's wish list in line. One at a time: a call meanwhile is dropped.
 * Whatever was changed ahead of the answer is undone when the server does not confirm it.
 */
export function useWishMutation<Mutation extends WishMutation>(
  document: GraphQLTaggedNode,
  hookName: string,
  confirmation: string,
) {
  const [commit, isInFlight] = useMutation<Mutation>(document);
  const isSent = useRef(false);

  const handleWish = useCallback(
    ({ userGlobalId, variables, onCompleted, onError, ...options }: WishOptions<Mutation>) => {
      if (isSent.current) return;
      isSent.current = true;
      const lists = userGlobalId ? [wishListOf(userGlobalId)] : [];
      commit({
        ...options,
        variables: { ...variables, connections: [...lists, ...variables.connections] },
        onCompleted: (response, errors) => {
          isSent.current = false;
          const [answer] = Object.values(response as Record<string, { __typename: string } | null>);
          if (errors?.length || answer?.__typename !== confirmation) {
            leaveBreadcrumb({ response, errors });
            reportFailure(new Error(`${hookName} failed`));
          }
          onCompleted?.(response, errors);
        },
        onError: (error) => {
          isSent.current = false;
          reportFailure(error);
          onError?.(error);
        },
      });
    },
    [commit, hookName, confirmation],
  );
  return [handleWish, isInFlight] as const;
}
