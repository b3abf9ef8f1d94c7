import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { UserStore } from '../../stores/UserStore';
import { inKorea } from '../../text/inKorea';

const fashion = 0;

/** What the button under a delivered order promises: some reviews earn a coupon for a week. */
export function writeReviewText({ itemInfo, shippingInfo }: Order): string {
  const { isReviewEventSKU, reviewEventCouponValue } = itemInfo;
  if (!isReviewEventSKU || !reviewEventCouponValue) return '구매 후기 작성하기';
  const deliveredAt =
    shippingInfo?.trackingDetail?.find(({ level }) => level === 6)?.timeString?.slice(0, 10) ??
    shippingInfo?.postalShippingArrivedAt;
  const lastDay = inKorea(deliveredAt).add(7, 'day').format('M월 D일');
  return `후기 작성하고 ${reviewEventCouponValue}원 쿠폰 받기 (${lastDay}까지!)`;
}

/** Leads to the review of an order. Who reviews clothes for the first time tells their sizes before. */
export function useWriteReview() {
  const navigation = useAppNavigation();
  return (order: Order) => {
    const { _id, itemInfo, selectedOption, categoryInfo } = order;
    const needsSizes =
      categoryInfo?.largeCategoryId === fashion &&
      !UserStore.userInfo.permanentMarks?.didWriteBodySizeInfo;
    navigation.navigate(needsSizes ? 'BodySizeInputScreen' : 'WriteReviewScreen', {
      _id,
      itemInfo,
      selectedOption,
      categoryInfo,
      isReviewEventSKU: itemInfo.isReviewEventSKU,
    });
  };
}
