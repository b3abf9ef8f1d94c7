import { commitMutation, graphql } from 'react-relay';
import { BackendApis } from '../net/BackendApis';
import { createPendingOperations, type Outcome } from '../net/pendingOperations';
import { getRelayEnvironment } from '../net/relayEnvironment';
import type { ServiceResponse } from '../net/service';
import { isSuccess } from '../net/unwrap';
import { reportFailure } from '../platform/crashReporter';
import { safeTimeOut } from '../platform/safeTimeOut';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { showToast } from '../stores/user/toast';
import { reloadWishes } from '../wishes/reloadWishes';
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

const successResponse: ServiceResponse = { status: 200 };
const failureResponse: ServiceResponse = { status: 400 };

const migrateWishes = (originalUserId: string) =>
  new Promise<ServiceResponse | undefined>((resolve) => {
    commitMutation<Mutation>(getRelayEnvironment(), {
      mutation,
      variables: { originalUserId },
      onCompleted: (response, errors) => {
        const hasMoved =
          !errors && response.migrateWishList?.__typename === 'MigrationWishListSuccess';
        // The open list was reloaded when the user changed, which was before the wishes were moved.
        if (hasMoved) reloadWishes(originalUserId);
        else reportFailure(new Error('useMigrateDataToLoginUserMutation'), { response, errors });
        resolve(hasMoved ? successResponse : failureResponse);
      },
      onError: (error) => {
        reportFailure(error, { originalUserId });
        resolve(undefined);
      },
    });
  });

function finishMigration(outcome: Outcome<ServiceResponse>) {
  if (outcome === 'not done' || outcome?.status !== 200) return;
  OrderStore.loadUserOrdersList();
  showToast('찜한 상품과 장바구니를 옮겨왔어요.', 4000);
}

interface GuestData {
  guestId: string;
  /** Ids of the items in the guest's cart. */
  orderIds: (string | undefined)[];
}

async function moveGuestData({ guestId, orderIds }: GuestData) {
  const [wishes, cart] = await Promise.all([
    migrateWishes(guestId),
    orderIds.length ? BackendApis.setOrdersUserId(guestId, orderIds) : successResponse,
  ]);
  return isSuccess(cart) ? wishes : wishes && cart;
}

/** Moves a guest's wish list and cart to the signed-in member. Retries after a lost request. */
export const pendingGuestMigrations = createPendingOperations<GuestData, ServiceResponse>({
  name: 'guestMove',
  fetchOutcome: moveGuestData,
  notify: finishMigration,
  // Retries with backoff for a day. Later, only a resume or a restart triggers a retry.
  maxDurationMs: 24 * 60 * 60_000,
});

async function migrate(guestId: string) {
  const orderIds = OrderStore.currentUserOrdersList.map(({ _id }) => _id);
  OrderStore.setCurrentOrdersUserId(UserStore.userInfo._id);
  const guestData = { guestId, orderIds };
  const migration = pendingGuestMigrations.request(guestData, () => moveGuestData(guestData));
  // Waits only briefly, because a slow backend must not block the sign-in.
  if (await safeTimeOut(migration)) return;
  showToast('찜한 상품과 장바구니는 연결되는 대로 옮겨드릴게요.', 4000);
  migration.then(finishMigration);
}

/** Call the returned function after the member's session token has been set. */
export const useMigrateDataToLoginUser = (): ((guestId: string) => Promise<void>) => migrate;
