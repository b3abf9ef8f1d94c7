import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import { afterNextFrame } from '../platform/afterNextFrame';
import { orderToReview } from '../reviews/orderToReview';
import { AB } from '../stores/experiments/legacyAB';
import { loadUserArrivedOrders } from '../stores/order/orderLists';
import { orderState } from '../stores/order/orderState';
import { UserStore } from '../stores/UserStore';
import { ReviewNudgeStore } from './ReviewNudgeStore';

const threeDaysMs = 3 * 24 * 3_600_000;

function isInTest() {
  const toggle = UserStore.toggles.find(({ reviewModalOn }) => reviewModalOn);
  const { testName = 'reviewModalAgain1123', abRatio = [100] } = toggle ?? {};
  return AB(UserStore.userInfo._id, testName, abRatio) === 'b';
}

async function chooseOrder() {
  // The tabs are left by a press on something, which comes first.
  await afterNextFrame();
  const answer = await BackendApis.getCurrentDate();
  const { needsLogin, permanentMarks } = UserStore.userInfo;
  const mark = permanentMarks?.reviewNudgeModal;
  // An unknown time counts as too early.
  const isRested =
    !mark?.updatedAt || Date.parse(mark.updatedAt) < Date.parse(answer?.data ?? '') - threeDaysMs;
  const mayAsk =
    isRested &&
    !needsLogin &&
    orderState.loadedUserArrivedOrdersList.length > 0 &&
    ReviewNudgeStore.areTabsFocused &&
    UserStore.closeMainRawBottomSheet;
  if (!mayAsk) return UserStore.setCloseEvaluationModal(true);

  const now = UserStore.currentTime ? UserStore.currentTime.valueOf() : Number.NaN;
  const order = orderToReview(orderState.loadedUserArrivedOrdersList, mark, now);
  if (!order) return;
  ReviewNudgeStore.setOrder(order);
  UserStore.setCloseEvaluationModal(false);
}

/** Looks whether a delivered order is worth a question. The calling component observes the stores. */
export function useReviewNudge(areTabsFocused: boolean) {
  const isTested = isInTest();
  const arrivedOrders = orderState.loadedUserArrivedOrdersList.length;
  const { closeEvaluationModal } = UserStore;

  useEffect(() => {
    loadUserArrivedOrders(0);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these may change the answer
  useEffect(() => {
    ReviewNudgeStore.setAreTabsFocused(areTabsFocused);
    if (isTested) chooseOrder();
  }, [isTested, areTabsFocused, arrivedOrders, closeEvaluationModal]);
}
