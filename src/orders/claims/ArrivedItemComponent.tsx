import { useState } from 'react';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { canBeReviewed, describeReviewReward, openReview } from '../../reviews/write/openReview';
import { getDeliveredAt } from '../../stores/order/getDeliveredAt';
import { toKoreanTime } from '../../text/toKoreanTime';
import { callMartByPhone } from '../list/callMartByPhone';
import { ShippingTrackingModal } from '../list/ShippingTrackingModal';
import { confirmWithdrawClaim } from './confirmWithdrawClaim';
import { HistoryCard, type HistoryCardOrder, OrderQuestionButton } from './HistoryCard';
import { MartCallServiceButton } from './MartCallServiceButton';
import { WideButton } from './WideButton';

/** Card of a delivered or returned order. */
export function ArrivedItemComponent({ item, isFrom }: HistoryCardOrder) {
  const navigation = useAppNavigation();
  const [isBusy, setIsBusy] = useState(false);
  const [isTracking, setIsTracking] = useState(false);
  const { status, itemInfo, shippingInfo, shippingCheckedAt } = item;
  const isReturn = status === 'refunding' || status === 'refunded';

  const buttons: [string, () => void][] = [];
  if (status === 'refunding')
    buttons.push(['반품 신청 철회', () => confirmWithdrawClaim(item, setIsBusy)]);
  else if (!isReturn && !itemInfo.isMartItem)
    buttons.push(['배송 상세', () => setIsTracking(true)]);

  const arrival = toKoreanTime(getDeliveredAt(item)).format('YYYY-MM-DD');
  return (
    <>
      <HistoryCard
        buttons={buttons}
        detailText={isReturn ? '주문 및 반품 상세' : '주문 상세'}
        isBusy={isBusy}
        isFrom={isFrom}
        item={item}
        mainText={`${arrival} ${itemInfo.isMartItem ? '픽업' : '배송'} 완료`.trim()}
      >
        {itemInfo.isMartItem ? (
          <MartCallServiceButton onPress={() => callMartByPhone(item, setIsBusy)} />
        ) : (
          <OrderQuestionButton item={item} origin="arrived" />
        )}
        {canBeReviewed(item) && (
          <WideButton
            variant="outlined"
            onPress={() => openReview(navigation, item)}
            text={describeReviewReward(item) ?? '구매 후기 작성하기'}
          />
        )}
      </HistoryCard>
      <ShippingTrackingModal
        setShowModal={setIsTracking}
        shippingInfo={shippingInfo}
        shippingStartedAt={shippingCheckedAt}
        showModal={isTracking}
      />
    </>
  );
}
