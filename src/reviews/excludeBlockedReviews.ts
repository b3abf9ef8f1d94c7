import { UserStore } from '../stores/UserStore';

/** Returns the reviews that the user hasn't blocked. Call this in an `observer`. */
export function excludeBlockedReviews<Review extends { _id: string }>(reviews: readonly Review[]) {
  const { blockedReviewIds = [] } = UserStore.userInfo;
  return reviews.filter(({ _id }) => !blockedReviewIds.includes(_id));
}
