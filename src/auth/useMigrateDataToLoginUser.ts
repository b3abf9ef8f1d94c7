import { useCallback, useRef } from 'react';
import { commitMutation, graphql, useRelayEnvironment } from 'react-relay';
import type { Environment } from 'relay-runtime';
import { reportFailure } from '../platform/crashReporter';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import type { useMigrateDataToLoginUserMutation as Mutation } from './__generated__/useMigrateDataToLoginUserMutation.graphql';

const mutation = graphql`
  mutation useMigrateDataToLoginUserMutation($originalUserId: String!) {
    migrateWishList(anonymousUserId: $originalUserId) {
      __typename
      ... on MigrationWishListFailure {
        reason
      }
      ... on MigrationWishListSuccess {
        __typename
      }
    }
  }
`;

const migrateWishes = (environment: Environment, originalUserId: string) =>
  new Promise<void>((done) => {
    commitMutation<Mutation>(environment, {
      mutation,
      variables: { originalUserId },
      onCompleted: (response, errors) => {
        if (errors || response.migrateWishList?.__typename !== 'MigrationWishListSuccess') {
          reportFailure(new Error('useMigrateDataToLoginUserMutation'), { response, errors });
        }
        done();
      },
      onError: (error) => {
        reportFailure(error, { originalUserId });
        done();
      },
    });
  });

/**
 * Gives the function that moves a guest's wish list and cart to the member who has just signed in and whose session
 * token is there already. Whatever fails, the sign-in goes on.
 */
export function useMigrateDataToLoginUser(): (originalUserId: string) => Promise<void> {
  const environment = useRelayEnvironment();
  const isMovingWishes = useRef(false);

  return useCallback(
    async (originalUserId) => {
      const moveWishes = async () => {
        if (isMovingWishes.current) return;
        isMovingWishes.current = true;
        await migrateWishes(environment, originalUserId);
        isMovingWishes.current = false;
      };
      await Promise.allSettled([
        moveWishes(),
        OrderStore.setCurrentOrdersUserId(UserStore.userInfo._id, originalUserId),
      ]);
    },
    [environment],
  );
}
