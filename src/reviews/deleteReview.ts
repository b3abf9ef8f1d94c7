/*
 * Asks the backend to delete a review and, when the answer is not status 2000, refetches the
 * order: the result 'arrived' counts as success, otherwise the caller gets the original response.
 */
import { BackendApis } from '../net/BackendApis';
import type { ServiceResponse } from '../net/service';
import { refetchOrderStatus } from '../stores/order/orderUpdates';

/** If the request fails, checks whether the review was deleted anyway. */
export async function deleteReview(
  reviewId: string,
  itemId: string,
  orderId: string,
  ratingScore: number,
): Promise<ServiceResponse | undefined> {
  const response = await BackendApis.deleteReview(reviewId, itemId, orderId, ratingScore);
  if (response?.status === 2000) return response;
  return (await refetchOrderStatus(orderId, response)) === 'arrived' ? { status: 2000 } : response;
}
