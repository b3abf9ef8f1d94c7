/*
 * Asks whether to report or block a review and tells the user how the chosen request ended. The
 * dialog calls `report` or `block`, and blocking also updates the user's local list.
 */
import { BackendApis } from '../net/BackendApis';
import type { ServiceResponse } from '../net/service';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';

/** Any status outside 400 to 599 means success, because the endpoints use different codes for success. */
const isAccepted = ({ status }: ServiceResponse) => !(status >= 400 && status < 600);

const showFailure = () => alert('', '처리하지 못했어요. 잠시 후 다시 시도해주세요.');

async function report(reviewId: string) {
  const response = await BackendApis.reportAbusiveReviews(reviewId);
  // Without a response the server may still have handled the request, so the message says that the
  // outcome is unknown instead of calling it a failure.
  if (!response) return showOutcomeUnknown('신고가 접수되었는지');
  if (!isAccepted(response)) return showFailure();
  alert('', '해당 구매 후기 신고가 접수되었습니다.');
}

async function block(reviewId: string) {
  const response = await BackendApis.setUserBlockedReview(reviewId);
  if (!response) return showOutcomeUnknown('후기가 차단되었는지');
  if (!isAccepted(response)) return showFailure();
  const { blockedReviewIds = [] } = UserStore.userInfo;
  // Runs only after an accepted response, so a failed block leaves the local list unchanged.
  UserStore.changeUserInfo({ blockedReviewIds: [...blockedReviewIds, reviewId] });
  alert('', '해당 구매 후기가 차단되었습니다.');
}

const mutate = ({ input: { reviewId } }: { input: { reviewId: string } }) =>
  alert('', '해당 구매후기를 신고 혹은 차단 하시겠습니까?', [
    { text: '취소', style: 'cancel' },
    { text: '신고하기', onPress: () => report(reviewId) },
    { text: '차단하기', onPress: () => block(reviewId) },
  ]);

export const useReportOrBlockReviewHandler = () => ({ mutate });
