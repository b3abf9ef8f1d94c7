import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { getDeliveredAt } from '../../stores/order/getDeliveredAt';
import { UserStore } from '../../stores/UserStore';
import { toKoreanTime } from '../../text/toKoreanTime';
import { wonWithoutCommas } from '../../text/won';

/**
 * Opens what is written of an order, or the form for it. Whoever reviews clothes is asked for their sizes first: they tell
 * the next buyer how it fits.
 */
export function openReview(
  navigation: AppNavigation,
  order: Pick<
    Order,
    '_id' | 'itemInfo' | 'selectedOption' | 'categoryInfo' | 'status' | 'itemReviewInfo'
  > & {
    /** For the reward of whoever sent the buyer here. */
    enteringComponent?: string;
  },
) {
  const { _id, itemInfo, selectedOption, categoryInfo, enteringComponent } = order;
  if (order.status === 'reviewed')
    return navigation.navigate('ModifyReviewScreen', {
      orderId: _id,
      itemInfo,
      selectedOption,
      itemReviewInfo: order.itemReviewInfo,
      enteringComponent,
    });
  const needsSizes =
    categoryInfo?.largeCategoryId === 0 && !UserStore.userInfo.permanentMarks?.didWriteBodySizeInfo;
  navigation.navigate(needsSizes ? 'BodySizeInputScreen' : 'WriteReviewScreen', {
    _id,
    itemInfo,
    selectedOption,
    categoryInfo,
    isReviewEventSKU: itemInfo.isReviewEventSKU,
    enteringComponent,
  });
}

/** Whoever has got something else for it tells of that. */
export const canBeReviewed = ({ status }: Order) => status === 'arrived' || status === 'exchanged';

/** What a review earns, and until when; nothing for most products. */
export const describeReviewReward = (order: Order): string | undefined => {
  const { isReviewEventSKU, reviewEventCouponValue } = order.itemInfo;
  const deadline = toKoreanTime(getDeliveredAt(order)).add(7, 'day').format('M월 D일');
  return isReviewEventSKU && reviewEventCouponValue
    ? `후기 작성하고 ${wonWithoutCommas(reviewEventCouponValue)} 쿠폰 받기${deadline && ` (${deadline}까지!)`}`
    : undefined;
};
