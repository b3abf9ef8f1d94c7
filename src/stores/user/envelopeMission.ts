import { computed } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { CouponInfo } from '../../net/records/UserCoupon';
import type { EnvelopeMissionInfo } from '../../net/records/UserInfo';
import type { ServiceResponse } from '../../net/service';
import { wonWithoutCommas } from '../../text/won';
import { ignoreInconclusiveResponse } from '../order/paymentResponse';
import { serverNow } from '../serverClock';
import { ifSameSession } from '../sync/ifSameSession';
import { addCoupon, loadUserCoupons } from './coupons';
import { isEnvelopeMissionOver } from './expiry';
import { envelopeTargetAmount, getNextEnvelopeAmount } from './getNextEnvelopeAmount';
import { refetchUserInfo } from './loadUserInfo';
import { showToast } from './toast';
import { changeUserInfo, mergeUserInfo } from './userRecord';
import { userState } from './userState';

const oneDayMs = 24 * 60 * 60 * 1000;

export const unitEnvelopeMissionIncrementAmount = computed(() => {
  const { envelopeMissionInfo, envelopeMissionParameter } = userState.userInfo;
  return getNextEnvelopeAmount(envelopeMissionInfo, envelopeMissionParameter);
});

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function startUserEnvelopeMission(
  accumulatedAmount: number,
  acceptedPenalty?: unknown,
) {
  const startedAt = new Date(serverNow());
  const response = await ifSameSession(
    BackendApis.startUserEnvelopeMission(accumulatedAmount, startedAt, acceptedPenalty),
  );
  if (response?.status === 200 && response.data)
    changeUserInfo({
      envelopeMissionInfo: { envelopeMissionId: response.data, accumulatedAmount, startedAt },
      acceptedPenalty,
    });
  return response;
}

/**
 * Adds `amount` to the running mission. If no mission is running, adds nothing and returns `{ success: true }`.
 * `isUnknown` means that the backend may not have handled the request.
 */
export async function updateUserEnvelopeMission(
  amount: number,
  action: string,
): Promise<{ success: boolean; isUnknown?: boolean }> {
  const mission = userState.userInfo.envelopeMissionInfo;
  if (!mission?.envelopeMissionId || !(amount > 0)) return { success: true };
  if (isEnvelopeMissionOver(mission, new Date(serverNow()))) {
    await deleteUserEnvelopeMissionInfo();
    return { success: true };
  }
  if (mission.accumulatedAmount + amount >= envelopeTargetAmount)
    return completeMission(mission, amount, action);

  const { envelopeMissionId } = mission;
  const request = BackendApis.updateUserEnvelopeMission(envelopeMissionId, amount, action);
  changeUserInfo(withAddedAmount(envelopeMissionId, amount), request);
  const response = await request;
  if (response?.status !== 200) {
    mergeUserInfo(withAddedAmount(envelopeMissionId, -amount));
    const { accumulatedAmount } = mission;
    return verifyFailure(
      response,
      (currentMission) => (currentMission?.accumulatedAmount ?? 0) > accumulatedAmount,
    );
  }
  showToast(`용돈미션 ${wonWithoutCommas(amount)} 적립 성공!`, 500);
  return { success: true };
}

async function completeMission(mission: EnvelopeMissionInfo, amount: number, action: string) {
  const { _id } = userState.userInfo;
  const couponInfo: CouponInfo = {
    discountType: 'amount',
    value: mission.accumulatedAmount + amount,
    origin: 'envelope-mission',
  };
  const expiresAt = new Date(serverNow() + oneDayMs);
  const request = BackendApis.recordEnvelopeMissionCoupon(
    mission.envelopeMissionId,
    amount,
    action,
    couponInfo,
    expiresAt,
  );
  changeUserInfo({ envelopeMissionInfo: undefined }, request);
  const response = await ifSameSession(request);
  if (response?.status !== 200 || !response.data) {
    const { userInfo } = userState;
    if (userInfo._id === _id && !userInfo.envelopeMissionInfo)
      mergeUserInfo({ envelopeMissionInfo: mission });
    return verifyFailure(response, (currentMission) => !currentMission);
  }
  addCoupon({ _id: response.data, couponInfo, expiresAt });
  userState.setIsNowMissionSucceed(true);
  return { success: true };
}

/** Checks whether the change was saved in spite of the error. */
async function verifyFailure(
  response: ServiceResponse | undefined,
  isRecorded: (mission?: EnvelopeMissionInfo) => boolean,
) {
  const [status] = await Promise.all([refetchUserInfo(), loadUserCoupons()]);
  const isConfirmed = status === 200 && isRecorded(userState.userInfo.envelopeMissionInfo);
  const isUnknown = !isConfirmed && !ignoreInconclusiveResponse(response);
  return { success: isConfirmed || isUnknown, isUnknown };
}

export async function cancelEnvelopeMissionPoint(orderId: string) {
  const response = await ifSameSession(BackendApis.getEnvelopeMissionActionAmountForOrder(orderId));
  const mission = userState.userInfo.envelopeMissionInfo;
  if (response?.status !== 200 || !response.data || !mission?.envelopeMissionId) return;
  const request = BackendApis.updateUserEnvelopeMission(
    mission.envelopeMissionId,
    -response.data,
    `canceled-order:${orderId}`,
  );
  changeUserInfo(withAddedAmount(mission.envelopeMissionId, -response.data), request);
  showToast(`용돈미션 ${wonWithoutCommas(response.data)} 회수 ㅠㅠ`, 500);
  await request;
}

/** Returns the change that adds `amount` to the mission, or an empty object if the mission is no longer running. */
function withAddedAmount(envelopeMissionId: string, amount: number) {
  const mission = userState.userInfo.envelopeMissionInfo;
  if (mission?.envelopeMissionId !== envelopeMissionId) return {};
  const accumulatedAmount = mission.accumulatedAmount + amount;
  return { envelopeMissionInfo: { ...mission, accumulatedAmount } };
}

export function recordUserEnvelopeMissionPenalty(amount?: number) {
  if (!amount) return;
  const { envelopeMissionPenalty = 0 } = userState.userInfo;
  changeUserInfo({ envelopeMissionPenalty: envelopeMissionPenalty + amount });
}

export async function deleteUserEnvelopeMissionInfo() {
  const { envelopeMissionId } = userState.userInfo.envelopeMissionInfo ?? {};
  const request = BackendApis.deleteUserEnvelopeMission(envelopeMissionId);
  changeUserInfo({ envelopeMissionInfo: undefined }, request);
  await request;
}
