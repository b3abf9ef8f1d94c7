import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { getDeliveredAt } from '../../stores/order/getDeliveredAt';
import { UserStore } from '../../stores/UserStore';
import { toKoreanTime } from '../../text/toKoreanTime';
import { wonWithoutCommas } from '../../text/won';

/**
 * Opens the review of an order, or the form to write a review. Before a review of clothes, asks for missing body sizes.
 */
export function openReview(
  navigation: AppNavigation,
  order: Pick<
    Order,
    '_id' | 'itemInfo' | 'selectedOption' | 'categoryInfo' | 'status' | 'itemReviewInfo'
  > & {
    /** The origin of the visit. The farming game rewards reviews that start in the game. */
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

/** An exchanged product can be reviewed, too. */
export const canBeReviewed = ({ status }: Order) => status === 'arrived' || status === 'exchanged';

/** Describes the coupon for a review, with its deadline. Returns `undefined` if there is no coupon. */
export const describeReviewReward = (order: Order): string | undefined => {
  const { isReviewEventSKU, reviewEventCouponValue } = order.itemInfo;
  const deadline = toKoreanTime(getDeliveredAt(order)).add(7, 'day').format('M월 D일');
  return isReviewEventSKU && reviewEventCouponValue
    ? `후기 작성하고 ${wonWithoutCommas(reviewEventCouponValue)} 쿠폰 받기${deadline && ` (${deadline}까지!)`}`
    : undefined;
};
