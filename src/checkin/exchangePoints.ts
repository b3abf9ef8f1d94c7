import { BackendApis } from '../net/BackendApis';
import { createPendingOperations } from '../net/pendingOperations';
import type { ServiceResponse } from '../net/service';
import { isSuccess } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import { pollInBackground } from '../stores/sync/pollInBackground';
import { UserStore } from '../stores/UserStore';
import { checkInProgramId } from '../stores/user/points';
import { addObjectParticle } from '../text/addObjectParticle';

interface Exchange {
  title: string;
  coupon?: string;
  water?: '10g' | '120g';
}

const reloadPointsAndCoupons = ({ coupon }: Exchange) =>
  Promise.all([UserStore.loadAccumulatedPoints(), coupon && UserStore.loadUserCoupons()]);

const sendExchange = ({ title, coupon, water }: Exchange) =>
  water
    ? BackendApis.setGrovioWaterPoint(water, checkInProgramId)
    : BackendApis.recordReceivedCoupon(checkInProgramId, {
        modalProps: coupon,
        couponModalTitle: title,
      });

export const showExchangeUnconfirmed = (title: string) =>
  alert(
    '',
    `포인트로 ${addObjectParticle(title)} 받았는지 확인하지 못했어요.\n 남은 포인트를 확인해 주세요.`,
  );

/**
 * If the response to an exchange is lost, the backend can't report the outcome later. The user has to check the
 * balance.
 */
export const pendingPointExchanges = createPendingOperations<Exchange, ServiceResponse>({
  name: 'pointExchange',
  notify(_outcome, exchange) {
    reloadPointsAndCoupons(exchange);
    showExchangeUnconfirmed(exchange.title);
  },
});

/** Returns the response's status, or `undefined` if the outcome is unknown. */
export async function exchangePoints(exchange: Exchange): Promise<number | undefined> {
  const { accumulatedPoints: previousPoints } = UserStore;
  const outcome = await pendingPointExchanges.request(exchange, () => sendExchange(exchange));
  const isRefused = outcome === 'not done' || (outcome && !isSuccess(outcome));
  if (isRefused) await reloadPointsAndCoupons(exchange);
  // Also after a lost response, because the backend may have made the exchange.
  else
    await Promise.all([
      pollInBackground(
        UserStore.loadAccumulatedPoints,
        () => UserStore.accumulatedPoints !== previousPoints,
      ),
      exchange.coupon && UserStore.loadNewCoupon(),
    ]);
  return outcome === 'not done' ? 0 : outcome?.status;
}

/** The backend's status if the user has too few points. */
export const exchangeRejectedStatus = 400;
export const showExchangeRejected = () =>
  alert('', '포인트를 교환하지 못했어요.\n 남은 포인트를 확인해 주세요.');
