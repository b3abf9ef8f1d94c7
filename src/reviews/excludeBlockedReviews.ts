import { UserStore } from '../stores/UserStore';

/** Removes the reviews that the user has blocked. */
export function excludeBlockedReviews<Review extends { _id: string }>(reviews: readonly Review[]) {
  const { blockedReviewIds = [] } = UserStore.userInfo;
  return reviews.filter(({ _id }) => !blockedReviewIds.includes(_id));
}
