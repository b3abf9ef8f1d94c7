import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { getDeliveredAt } from '../../stores/order/getDeliveredAt';
import { UserStore } from '../../stores/UserStore';
import { toKoreanTime } from '../../text/toKoreanTime';
import { wonWithoutCommas } from '../../text/won';

/** Opens the order's review, or a form for a new review. */
export function openReview(
  navigation: AppNavigation,
  order: Pick<
    Order,
    '_id' | 'itemInfo' | 'selectedOption' | 'categoryInfo' | 'status' | 'itemReviewInfo'
  > & {
    /** Where the user came from. The farming game rewards reviews that were started in the game. */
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

export const canBeReviewed = ({ status }: Order) => status === 'arrived' || status === 'exchanged';

/** Returns `undefined` if there is no coupon for a review. */
export const describeReviewReward = (order: Order): string | undefined => {
  const { isReviewEventSKU, reviewEventCouponValue } = order.itemInfo;
  const deadline = toKoreanTime(getDeliveredAt(order)).add(7, 'day').format('M월 D일');
  return isReviewEventSKU && reviewEventCouponValue
    ? `후기 작성하고 ${wonWithoutCommas(reviewEventCouponValue)} 쿠폰 받기${deadline && ` (${deadline}까지!)`}`
    : undefined;
};
