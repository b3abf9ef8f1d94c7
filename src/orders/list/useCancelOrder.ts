/*
 * Supplies the action behind an order's cancel button. Depending on the order's status, it cancels
 * after a confirmation, refuses, or leads to a request to the seller. The direct way runs from
 * `confirmCancel` through `confirm` to `cancel`, which returns to `confirm` if the order has
 * changed in the meantime. Order and coupon are handed along as arguments, so each dialog and the
 * claim sent from it use the same data.
 */
import { getServiceReward } from '../../missions/serviceRewards';
import { rewardSourceOf } from '../../navigation/entryPoint';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { announce } from '../../platform/announce';
import { alert } from '../../platform/dialogs';
import { pause } from '../../platform/pause';
import { calculateRefund } from '../../stores/order/calculateRefund';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { isCouponUsable } from '../../stores/user/isCouponUsable';
import { won } from '../../text/won';
import { getCancellationEffects, isCropOrder } from '../claims/applyCancellationEffects';
import { showTooLateToCancel } from '../claims/cancelFastArrival';
import { getOrderIfRefundChanged, refundChangedTitle } from '../claims/getOrderIfRefundChanged';
import { notifyIfAwaitingSeller } from '../claims/notifyIfAwaitingSeller';
import { alreadyDeliveredText, getArrivedStatus, sendClaim } from '../claims/pendingClaims';
import { showCancellationFailure } from '../showCancellationFailure';
import { getShippedAt } from './orderText';

const backButton = { text: '돌아가기', style: 'cancel' } as const;
const bankDays = '카드사에 따라 환불까지 영업일 1~3일 소요돼요.';

type SellerCoupon = NonNullable<
  NonNullable<Awaited<ReturnType<typeof BackendApis.getCouponInfoByOrderId>>>['data']
>;

/**
 * Requests the coupon only if the cancellation affects one. A failed request looks the same as no
 * coupon, so the cancellation goes on without the coupon warning.
 */
async function sellerCouponOf(order: Order) {
  if (!getCancellationEffects(order).couponId) return undefined;
  const response = await BackendApis.getCouponInfoByOrderId(order._id!);
  return response?.status === 200 ? response.data : undefined;
}

/**
 * Returns title and message with at most one warning: the loss of a usable coupon comes before the
 * loss of a service reward. Only the plain question mentions the team and the bank's delay.
 */
function createQuestion({ itemInfo, teamDealId, teamDealInfo }: Order, coupon?: SellerCoupon) {
  const confirmQuestion = '\n그래도 취소하시겠어요?';
  if (coupon && isCouponUsable(coupon, serverNow()))
    return [
      '주의!',
      `해당 구매를 통해 발급받은 판매자 쿠폰이 사라져요.${confirmQuestion}`,
    ] as const;
  const warning = getServiceReward(rewardSourceOf(itemInfo))?.warning;
  if (warning) return ['주의!', warning + confirmQuestion] as const;
  // If the members are unknown, the length is `undefined`, which also differs from 1, so the
  // sentence about the others is shown.
  const otherMembersText =
    teamDealId && teamDealInfo?.membersInfo.length !== 1
      ? '다른 팀구매 인원은 취소되지 않고 본인만 취소돼요. '
      : '';
  return ['결제를 취소하시겠어요?', otherMembersText + bankDays] as const;
}

const cropText = (order: Order) =>
  isCropOrder(order)
    ? '새 농작물을 심기 전이라면, 다 자란 농작물은 그로비오로 돌아가고 다시 수확할 수 있어요.\n\n'
    : '';

/** Delays the next dialog, so that a double tap doesn't confirm it by accident. */
const waitOutDoubleTap = () => pause(400);

const isFastArrivalShipped = ({ status, itemInfo }: Order) =>
  status === 'shipping' && itemInfo.characteristicItem?.isBaroArrive === true;

export function useCancelOrder(order: Order, setIsLoading: (isLoading: boolean) => void) {
  const navigation = useAppNavigation();
  const { _id, status, excelDownloadedAt } = order;

  // `currentOrder` can be newer than the hook's `order`. Title, refund and effects come from it;
  // only the ID is taken from the hook.
  async function cancel(currentOrder: Order, coupon?: SellerCoupon) {
    // The refund is calculated just as in `confirm`, so the amount sent is the one the user has
    // read. The effects are spread last and would override a field of the same name.
    const response = await sendClaim({
      orderId: _id!,
      title: currentOrder.itemInfo.itemTitle,
      info: {
        cancelReason: coupon?.usedAt ? undefined : 'Changed my mind',
        refundAmount: calculateRefund(currentOrder).refund,
      },
      status: 'canceled-team-gathering',
      ...getCancellationEffects(currentOrder),
    });
    const changedOrder = getOrderIfRefundChanged(response);
    // The loading state stays on during the pause and ends just before the next dialog.
    if (changedOrder) await waitOutDoubleTap();
    setIsLoading(false);
    if (!response) return undefined;
    // Has to precede the new confirmation, because a fast delivery that has left can't be canceled
    // even at a lower refund.
    if (changedOrder && isFastArrivalShipped(changedOrder)) return showTooLateToCancel();
    // Starts over with the changed order, so its new refund has to be confirmed too. This repeats
    // as often as the order changes.
    if (changedOrder)
      return confirm(
        refundChangedTitle,
        '그사이 주문 상태가 달라졌어요. 그래도 취소하시겠어요?',
        changedOrder,
        coupon,
      );
    // Comes before the general failure, so that a delivered order gets the more exact text.
    if (getArrivedStatus(response)) return alert('주문 취소 실패.', alreadyDeliveredText);
    if (response.status !== 2000) return showCancellationFailure();
    if (notifyIfAwaitingSeller(response.data?.changedStatus)) return undefined;
    UserStore.setCancelTeamGatheringItemSucceed(true);
    announce('결제를 취소했어요.');
  }

  async function confirmCancel() {
    setIsLoading(true);
    const coupon = await sellerCouponOf(order);
    setIsLoading(false);
    // The user may have left during the request; a dialog would then open over another screen.
    if (!navigation.isFocused()) return;
    // A coupon spent on an order that is still open blocks the cancellation. If that order has
    // arrived, or its status is unknown, the cancellation may go on.
    if (coupon?.usedAt && ['team-gathering', 'pre-shipping'].includes(coupon.itemStatus ?? ''))
      return alert(
        '주의!',
        '판매자 쿠폰을 이미 사용하셔서, 쿠폰을 사용한 상품을 먼저 취소해 주셔야 해당 상품을 취소하실 수 있어요.',
      );
    const [title, message] = createQuestion(order, coupon);
    confirm(title, cropText(order) + message, order, coupon);
  }

  function confirm(title: string, message: string, currentOrder: Order, coupon?: SellerCoupon) {
    const { refund } = calculateRefund(currentOrder);
    // A refund of 0 is left out for crop orders only. Any other order shows the amount even if it
    // is 0.
    const refundText = refund || !cropText(currentOrder) ? `\n\n환불 금액 ${won(refund)}` : '';
    alert(title, message + refundText, [
      {
        text: '결제 취소하기',
        onPress: () => {
          setIsLoading(true);
          cancel(currentOrder, coupon);
        },
      },
      backButton,
    ]);
  }

  /**
   * Asks whether to send a cancellation request to the seller. The button opens a form, because the seller needs a
   * reason.
   */
  const confirmSellerRequest = (message: string) =>
    alert(
      '주문 취소 요청',
      `${cropText(order)}${message}\n\n판매자에게 취소 요청을 보내시겠어요?`,
      [
        {
          text: '주문 취소 요청',
          onPress: () => {
            // Only an order with a known shipping time is logged; the form opens in either case.
            if (getShippedAt(order))
              BackendApis.recordEventLog(`refundRequestButton_${status}`, `refundRequest_${_id}`);
            navigation.navigate('RefundApplication', { item: order });
          },
        },
        backButton,
      ],
    );

  // The order of the tests matters: a packed order is still `pre-shipping` and would otherwise be
  // canceled directly. Every status other than `shipping` then takes the direct way, and what
  // remains is split by fast delivery.
  return () => {
    if (status === 'pre-shipping' && excelDownloadedAt)
      return confirmSellerRequest(
        '출고가 시작된 상품은\n판매자의 취소 승인이 필요해요.\n\n출고가 완료된 경우 취소가 철회될 수 있습니다.',
      );
    if (status !== 'shipping') return confirmCancel();
    if (isFastArrivalShipped(order)) return showTooLateToCancel();
    return confirmSellerRequest('배송이 시작된 상품은\n판매자의 취소 승인이 필요해요');
  };
}
