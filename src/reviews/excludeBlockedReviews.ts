import { UserStore } from '../stores/UserStore';

/** Call this function in an `observer`. */
export function excludeBlockedReviews<Review extends { _id: string }>(reviews: readonly Review[]) {
  const { blockedReviewIds = [] } = UserStore.userInfo;
  return reviews.filter(({ _id }) => !blockedReviewIds.includes(_id));
}
