import { BackendApis } from '../net/BackendApis';
import { createPendingOperation } from '../net/pendingOperations';
import type { ServiceResponse } from '../net/service';
import { isSuccess } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import { pollUntil } from '../stores/sync/pollUntil';
import { UserStore } from '../stores/UserStore';
import { dailyCheckIn } from '../stores/user/points';
import { addObjectParticle } from '../text/addObjectParticle';

interface Exchange {
  /** As the buyer reads it. */
  title: string;
  coupon?: string;
  water?: '10g' | '120g';
}

/** The balance and the coupons are what the backend says, whoever has loaded them meanwhile. */
const reloadPointsAndCoupons = ({ coupon }: Exchange) =>
  Promise.all([UserStore.loadAccumulatedPoints(), coupon && UserStore.loadUserCoupons()]);

const send = ({ title, coupon, water }: Exchange) =>
  water
    ? BackendApis.setGrovioWaterPoint(water, dailyCheckIn)
    : BackendApis.recordReceivedCoupon(dailyCheckIn, {
        modalProps: coupon,
        couponModalTitle: title,
      });

export const showExchangeUnconfirmed = (title: string) =>
  alert(
    '',
    `포인트로 ${addObjectParticle(title)} 받았는지 확인하지 못했어요.\n 남은 포인트를 확인해 주세요.`,
  );

/** Only the balance shows whether points were spent. */
export const pointExchanges = createPendingOperation<Exchange, ServiceResponse>({
  name: 'pointExchange',
  notify(_outcome, asked) {
    reloadPointsAndCoupons(asked);
    showExchangeUnconfirmed(asked.title);
  },
});

/** Gives something for points. Answers the status, or nothing while nobody knows whether it was given. */
export async function exchangePoints(asked: Exchange): Promise<number | undefined> {
  const { accumulatedPoints: before } = UserStore;
  const answer = await pointExchanges.request(asked, () => send(asked));
  if (answer === 'not done' || !isSuccess(answer)) await reloadPointsAndCoupons(asked);
  else
    await Promise.all([
      pollUntil(UserStore.loadAccumulatedPoints, () => UserStore.accumulatedPoints !== before),
      asked.coupon && UserStore.loadNewCoupon(),
    ]);
  return answer === 'not done' ? 0 : answer?.status;
}

/** The points may have been spent on another phone. */
export const exchangeRejectedStatus = 400;
export const showExchangeRejected = () =>
  alert('', '포인트를 교환하지 못했어요.\n 남은 포인트를 확인해 주세요.');
