/*
 * Renders the card of an order whose cancellation was requested during shipping, and lets the user
 * confirm that a long-shipped parcel has arrived. A confirmation goes from the dialog to the
 * backend and then to `OrderStore`, which is updated only once the arrival is certain.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { hasArrived } from '../../stores/order/orderStage';
import { refetchOrderStatus } from '../../stores/order/orderUpdates';
import { serverNow } from '../../stores/serverClock';
import { toKoreanTime } from '../../text/toKoreanTime';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { confirmWithdrawClaim } from './confirmWithdrawClaim';
import {
  formatOrderDate,
  HistoryCard,
  type HistoryCardOrder,
  OrderQuestionButton,
} from './HistoryCard';
import { WideButton } from './WideButton';

/**
 * 14 days, or 1,209,600,000 ms.
 */
const longShippingMs = 14 * 86_400_000;

/**
 * The order is fetched again only if the status isn't 200. A 400 followed by an order that has
 * arrived counts as success, a 400 with an order still in shipping shows an error, and no response
 * with such an order shows that the outcome is unknown.
 */
async function confirmArrival(order: Order) {
  const response = await BackendApis.updateSmartTrackerInfo(order);
  // The request fails if the arrival was already confirmed, for example on another device.
  if (response?.status !== 200 && !hasArrived(await refetchOrderStatus(order._id!)))
    return response
      ? alert('', '처리 과정에서 오류가 발생했습니다. 잠시 후 다시 이용해주세요.')
      : showOutcomeUnknown('수령이 확정되었는지');
  alert('', '수령 완료처리 되었습니다. 감사합니다.');
  // Stores a changed copy, so the order passed in keeps its old status.
  OrderStore.updateOrderStatus({ ...order, status: 'arrived' });
  OrderStore.loadUserArrivedOrders(0);
}

const showArrivalDialog = (order: Order) =>
  alert('해당 상품을 수령하셨나요?', '수령 확정된 주문은 배송완료 처리됩니다.', [
    { text: '수령 확정하기', onPress: () => confirmArrival(order) },
    { text: '돌아가기', style: 'cancel' },
  ]);

/** Card for a cancellation during shipping. */
export const ShippingItemComponent = observer(function ShippingItemComponent({
  item,
  isFrom,
}: HistoryCardOrder) {
  const [isBusy, setIsBusy] = useState(false);
  const { status, actualShippingTimeStamp, cancelLogs, shippingInfo } = item;
  // Once the cancellation is complete, the card has neither a withdrawal nor a details button.
  const isCanceling = status === 'canceling-shipping';
  // Measures with the server's clock, so a wrong device clock doesn't matter. Exactly 14 days is
  // not enough, and an order without a shipping time or with any cancellation log doesn't qualify.
  const isShippingLong =
    actualShippingTimeStamp &&
    serverNow() - toKoreanTime(actualShippingTimeStamp).valueOf() > longShippingMs &&
    !cancelLogs?.length;
  return (
    <HistoryCard
      buttons={isCanceling ? [['주문 취소 철회', () => confirmWithdrawClaim(item, setIsBusy)]] : []}
      detailText={isCanceling ? '주문 및 취소 상세' : undefined}
      isBusy={isBusy}
      isFrom={isFrom}
      isPostalShipping={Boolean(shippingInfo?.postalShippingStartedAt)}
      item={item}
      mainText={formatOrderDate(item)}
    >
      <OrderQuestionButton item={item} origin="shipping" />
      {isShippingLong && (
        <WideButton
          variant="filled"
          onPress={() => showArrivalDialog(item)}
          text="상품 수령 확정"
        />
      )}
    </HistoryCard>
  );
});
