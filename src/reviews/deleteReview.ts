import { BackendApis } from '../net/BackendApis';
import type { Answer } from '../net/service';
import { latestStatusOf } from '../stores/order/orderLists';

/** Takes the review away. Without an answer the order says whether it is gone. */
export async function deleteReview(
  reviewId: string,
  itemId: string,
  orderId: string,
  ratingScore: number,
): Promise<Answer | undefined> {
  const answer = await BackendApis.deleteReview(reviewId, itemId, orderId, ratingScore);
  const isGone = !answer && (await latestStatusOf(orderId)) === 'arrived';
  return isGone ? { status: 2000 } : answer;
}
