import { commitMutation, graphql } from 'react-relay';
import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import { createChange, type Outcome } from '../net/lostAnswers';
import { getRelayEnvironment } from '../net/relayEnvironment';
import type { Answer } from '../net/service';
import { reportFailure } from '../platform/crashReporter';
import { safeTimeOut } from '../platform/safeTimeOut';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { showToast } from '../stores/user/toast';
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

const done: Answer = { status: 200 };
const refused: Answer = { status: 400 };

const moveWishes = (originalUserId: string) =>
  new Promise<Answer | undefined>((tell) => {
    commitMutation<Mutation>(getRelayEnvironment(), {
      mutation,
      variables: { originalUserId },
      onCompleted: (response, errors) => {
        const hasMoved =
          !errors && response.migrateWishList?.__typename === 'MigrationWishListSuccess';
        if (!hasMoved)
          reportFailure(new Error('useMigrateDataToLoginUserMutation'), { response, errors });
        tell(hasMoved ? done : refused);
      },
      onError: (error) => {
        reportFailure(error, { originalUserId });
        tell(undefined);
      },
    });
  });

function tellMoved(outcome: Outcome<Answer>) {
  if (outcome === 'not done' || outcome?.status !== 200) return;
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  OrderStore.loadUserOrdersList();
  showToast('찜한 상품과 장바구니를 옮겨왔어요.', 4000);
}

interface Belongings {
  guestId: string;
  /** What was in the cart. */
  orderIds: (string | undefined)[];
}

async function move({ guestId, orderIds }: Belongings) {
  const [wishes, cart] = await Promise.all([
    moveWishes(guestId),
    orderIds.length ? BackendApis.setOrdersUserId(guestId, orderIds) : done,
  ]);
  return isGiven(cart) ? wishes : wishes && cart;
}

/**
 * What a guest had moves to the member who has signed in on the same device. Nobody can reach the guest's account any more,
 * so it goes on until the backend has answered. Sent again, it moves what is still left there, and nothing twice.
 */
export const guestMoves = createChange<Belongings, Answer>({
  name: 'guestMove',
  ask: move,
  tell: tellMoved,
});

const firstPauseMs = 30_000;
/** The buyer may stay for long. Each return to the application asks as well. */
const goOnLater = (pauseMs = firstPauseMs) =>
  setTimeout(async () => {
    if ((await guestMoves.settle()).length) goOnLater(pauseMs * 2);
  }, pauseMs);

async function migrate(guestId: string) {
  const orderIds = OrderStore.currentUserOrdersList.map(({ _id }) => _id);
  OrderStore.setCurrentOrdersUserId(UserStore.userInfo._id);
  const belongings = { guestId, orderIds };
  const moving = guestMoves.request(belongings, () => move(belongings));
  // A server that is silent keeps nobody from signing in.
  if (await safeTimeOut(moving)) return;
  showToast('찜한 상품과 장바구니는 연결되는 대로 옮겨드릴게요.', 4000);
  moving.then((outcome) => (outcome ? tellMoved(outcome) : goOnLater()));
}

/**
 * Gives the function that moves a guest's wish list and cart to the member who has just signed in and whose session
 * token is there already. Whatever fails, the sign-in goes on.
 */
export const useMigrateDataToLoginUser = (): ((guestId: string) => Promise<void>) => migrate;
