/*
 * Decides from the permanent marks of the user whether to request a store review, and writes one
 * mark for the attempt and another after the request.
 */
import { BackendApis } from '../net/BackendApis';
import type { UserInfo } from '../net/records/UserInfo';
import { reportFailure } from '../platform/crashReporter';
import { canRequestStoreReview, requestStoreReview } from '../platform/storeReview';
import { serverNow } from '../stores/serverClock';
import { toEpochMs } from '../text/toKoreanTime';

const minIntervalMs = 30 * 86_400_000;

/** Requests a review in the app store, once for each user. After a failed attempt, waits 30 days. */
export async function inAppReview(user?: Pick<UserInfo, 'permanentMarks'>): Promise<void> {
  const marks = user?.permanentMarks;
  try {
    if (!user || !(await canRequestStoreReview()) || marks?.inAppReviewedAt) return;
    const log = (mark: string) => BackendApis.setPermanentMarks(marks, mark);
    log('inAppReviewShowedAt');
    const shownAt = marks?.inAppReviewShowedAt;
    // The limit itself still blocks: exactly 30 days return here, one millisecond more goes on.
    if (shownAt && serverNow() - toEpochMs(shownAt as string) <= minIntervalMs) return;
    await requestStoreReview();
    // Reached only if the request did not throw, so a failed request does not count as the single
    // review.
    log('inAppReviewedAt');
  } catch (error) {
    reportFailure(error);
  }
}
