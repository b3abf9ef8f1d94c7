import { BackendApis } from '../../net/BackendApis';
import type { FastArrivalCancelInfo } from '../../net/endpoints/claims';
import { sendOnce } from '../../net/lostAnswers';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { refundOf } from '../../stores/order/refundOf';
import { UserStore } from '../../stores/UserStore';
import { settlement } from './ClaimForm';

const messageFor = ({ _id, itemInfo }: Order) =>
  `안녕하세요. 성장 파트너 주미보입니다.\n\n고객님께서 출고지시 된 바로도착 상품의 주문을 취소하셨습니다.\n\n취소가능 기한 내 상품으로, 정상 취소처리 되었으며 판매자 페이지에서 상세 취소 내역 확인해주시기 바랍니다.\n\n[상품명]\n${itemInfo.itemTitle}\n\n[주문아이디]\n${_id}\n\n감사합니다.`;

const startCancelling = (
  userId: string,
  orderId: string,
  info: Omit<FastArrivalCancelInfo, 'cancelRequestedAt'>,
  id: string,
) =>
  BackendApis.initiateCancelOrderForFastArrival(
    userId,
    orderId,
    { ...info, cancelRequestedAt: new Date().toISOString() },
    id,
  );

/**
 * A parcel that arrives within hours can't wait for the seller's consent: the cancellation counts at once, and the seller
 * is told. Answers whether it went through.
 */
export async function cancelFastArrival(
  order: Order,
  cancelInfo: NonNullable<Order['cancelInfo']> & { cancelDetailedReason: string },
): Promise<boolean> {
  const { _id, itemInfo, totalPrice = 0, shippingFee = 0 } = order;
  const { cancelReason = '', cancelDetailedReason } = cancelInfo;
  const start = await sendOnce(startCancelling, UserStore.userInfo._id, _id!, {
    cancelReasonForFastArrival: cancelReason,
    cancelDetailedReasonForFastArrival: cancelDetailedReason,
    refundSolutionForFastArrival: settlement.refundSolution,
    refundMethodForFastArrival: settlement.refundMethod,
  });
  if (start?.status !== 2000) return false;
  const consent = await sendOnce(
    BackendApis.approveOrderCancel,
    _id!,
    totalPrice,
    shippingFee,
    itemInfo.shippingInfo?.returnFee ?? 0,
    Math.floor(refundOf(order, cancelReason).fee),
    itemInfo.sellerId!,
  );
  if (consent?.status !== 200) return false;

  const seller = await BackendApis.getSellerInfo(itemInfo.sellerId!);
  const phoneNumber = seller?.data?.phoneNumber?.replace(/[\s-]/g, '');
  if (phoneNumber) await BackendApis.sendSms(phoneNumber, messageFor(order));
  const status = order.status === 'shipping' ? 'canceled-shipping' : 'canceled-pre-shipping';
  OrderStore.updateOrderStatus({
    ...order,
    status,
    cancelInfo: { ...cancelInfo, cancelRequestedAt: new Date().toISOString() },
  });
  alert(
    '주문 취소 완료',
    '주문 취소가 정상적으로 처리되었습니다.\n[취소반품]탭에서 내역을 확인하실 수 있습니다.',
    [{ text: '확인' }],
  );
  return true;
}
