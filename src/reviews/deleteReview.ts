import { BackendApis } from '../net/BackendApis';
import type { ServiceResponse } from '../net/service';
import { refetchOrderStatus } from '../stores/order/orderUpdates';

/**
 * Takes the review away. Without an answer the order says whether it is gone, and so it does after a refusal: the request may
 * have been sent again below the shop.
 */
export async function deleteReview(
  reviewId: string,
  itemId: string,
  orderId: string,
  ratingScore: number,
): Promise<ServiceResponse | undefined> {
  const answer = await BackendApis.deleteReview(reviewId, itemId, orderId, ratingScore);
  if (answer?.status === 2000) return answer;
  return (await refetchOrderStatus(orderId)) === 'arrived' ? { status: 2000 } : answer;
}
