import { useEffect } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';
import { pickOrderToReview } from '../reviews/pickOrderToReview';
import { AB } from '../stores/experiments/legacyAB';
import { orderState } from '../stores/order/orderState';
import { loadUserArrivedOrders } from '../stores/order/pagedOrders';
import { readServerClock } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { toEpochMs } from '../text/toKoreanTime';
import { ReviewNudgeStore } from './ReviewNudgeStore';
import { TabsFocusStore } from './TabsFocusStore';

const threeDaysMs = 3 * 24 * 3_600_000;

function isInTestGroup() {
  const toggle = UserStore.toggles.find(({ reviewModalOn }) => reviewModalOn);
  const { testName = 'reviewModalAgain1123', abRatio = [100] } = toggle ?? {};
  return AB(UserStore.userInfo._id, testName, abRatio) === 'b';
}

const canShowNudge = () =>
  !UserStore.userInfo.needsLogin &&
  orderState.loadedUserArrivedOrdersList.length > 0 &&
  TabsFocusStore.areTabsFocused &&
  UserStore.closeMainRawBottomSheet;

const latestNudge = () => UserStore.userInfo.permanentMarks?.reviewNudgeModal;

async function isCooldownOver() {
  const { updatedAt } = latestNudge() ?? {};
  return !updatedAt || toEpochMs(updatedAt) + threeDaysMs < ((await readServerClock()) ?? 0);
}

async function chooseOrder() {
  // Waits for the next frame, because another screen may be opening.
  await afterNextFrame();
  if (!(canShowNudge() && (await isCooldownOver()) && canShowNudge()))
    return UserStore.setCloseEvaluationModal(true);

  const now = UserStore.currentTime ? UserStore.currentTime.valueOf() : Number.NaN;
  const order = pickOrderToReview(orderState.loadedUserArrivedOrdersList, latestNudge(), now);
  if (!order) return;
  ReviewNudgeStore.setOrder(order);
  UserStore.setCloseEvaluationModal(false);
}

/** Chooses a delivered order that the user is asked to review. Use this hook in an `observer`. */
export function useReviewNudge() {
  const { areTabsFocused } = TabsFocusStore;
  const isInTest = isInTestGroup();
  const arrivedOrders = orderState.loadedUserArrivedOrdersList.length;
  const { closeEvaluationModal, currentTime } = UserStore;

  useEffect(() => {
    loadUserArrivedOrders(0);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: chooses again when one of these changes
  useEffect(() => {
    if (isInTest) chooseOrder();
  }, [isInTest, areTabsFocused, arrivedOrders, closeEvaluationModal, currentTime]);
}
