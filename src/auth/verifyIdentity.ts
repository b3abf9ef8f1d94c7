/*
 * Turns the result of an identity gateway into a message and the next step for the screen. The
 * gateway's id is looked up in the backend first, and a usable answer starts a background reload
 * of the user record. The params then decide whether the identity is saved under the one-account
 * rule, saved without it, or accepted as it is.
 */
import { compareStructural } from 'mobx';
import type { SelfAuthenticationParams } from '../navigation/SelfAuthenticationParams';
import { BackendApis } from '../net/BackendApis';
import { AB } from '../stores/experiments/legacyAB';
import { pollInBackground } from '../stores/sync/pollInBackground';
import { UserStore } from '../stores/UserStore';
import type { GatewayResult } from '../webview/gateway/PaymentGatewayPage';
import { markIdentityVerified } from './fetchIsIdentityVerified';

export interface IdentityVerificationFollowUp {
  message: string;
  /**
   * `onSuccess` continues with the feature that required the verification. `back` and `backTwice` close one or two
   * screens.
   */
  next: 'onSuccess' | 'back' | 'backTwice';
}

const success: IdentityVerificationFollowUp = {
  message: '본인 인증에 성공했어요.',
  next: 'onSuccess',
};
const failure: IdentityVerificationFollowUp = {
  message: '본인 인증에 실패했어요. \n다시 시도해주세요.',
  next: 'back',
};
const phoneMismatch: IdentityVerificationFollowUp = {
  message: '핸드폰 번호가 일치하지 않아요.\n본인 핸드폰으로 인증을 진행해주세요',
  next: 'back',
};
const verifiedByOtherAccount: IdentityVerificationFollowUp = {
  message:
    '이미 다른 계정으로 인증되어있어요. \n\n본 혜택은 명의당 한 계정으로만 지급받으실 수 있어요.\n자세한 사항은 고객센터로 문의해주세요.',
  next: 'backTwice',
};
const lastHarvestAllowed: IdentityVerificationFollowUp = {
  message:
    '이미 다른 계정으로 인증되어있어요. \n\n수확은 명의당 하나의 계정에서만 가능하며, 본인인증된 다른 계정이 있으므로 앞으로는 본 계정으로 수확이 불가합니다. \n\n공지 이전에 키우기 시작하신 작물이므로, 이번 작물에 한하여 수확을 진행해드릴게요.',
  next: 'onSuccess',
};
/**
 * The code is shown only above 0, so code 7 adds "(오류 코드: 7)" and a missing response adds nothing.
 */
const unexpectedError = (code = 0): IdentityVerificationFollowUp => ({
  message: `알 수 없는 오류가 발생했어요 \n본인 인증을 다시 시도해주세요 ${code > 0 ? `(오류 코드: ${code})` : ''}`,
  next: 'back',
});

/** Whether the limit of one account per person applies to this user. */
function isOneAccountRuleOn() {
  const toggle = UserStore.toggles.find(({ authenticateUsers }) => authenticateUsers === true);
  const { _id, isVesmaTeam } = UserStore.userInfo;
  // Team members are included as soon as the toggle is on. Other users are included only if the AB
  // split puts their id into group b.
  return !!toggle && (isVesmaTeam || AB(_id, 'auth1020', toggle.abRatio) === 'b');
}

/** Returns what to tell the user about the gateway's result, and what to do next. */
export async function verifyIdentity(
  { success: isCertified, imp_uid: impUid }: GatewayResult,
  { isLimitedBenefit, benefitType, isNotAbusing, defaultSuccessHandler }: SelfAuthenticationParams,
): Promise<IdentityVerificationFollowUp> {
  if (isCertified !== 'true' || !impUid) return failure;
  const lookup = (await BackendApis.getSelfAuthenticationInfoByImpId(impUid))?.data;
  const isVerifiedByOtherAccount = lookup?.code === 203;
  // Code 203 passes although the lookup failed, because the one-account branch below lets the
  // status of saving decide.
  if (!lookup?.success && !isVerifiedByOtherAccount) {
    return lookup?.code === 201 ? phoneMismatch : unexpectedError(lookup?.code);
  }

  // Polls the user record, because a lagging replica may not contain the new verification yet.
  const { selfAuthenticationInfoLogs: previousLogs } = UserStore.userInfo;
  // Logs are compared by content, since a reload may deliver equal logs in a new array. An adult
  // flag that was already set counts as updated right away.
  const isRecordUpdated = () => {
    const { isAdultAuthenticated, selfAuthenticationInfoLogs } = UserStore.userInfo;
    return isAdultAuthenticated || !compareStructural(selfAuthenticationInfoLogs, previousLogs);
  };
  // Not awaited, so a slow record doesn't delay the verdict.
  pollInBackground(() => UserStore.loadUserInfo(true), isRecordUpdated);
  if (isLimitedBenefit && isOneAccountRuleOn()) {
    const response = await BackendApis.authenticatedInfo(lookup.response, isNotAbusing ?? false);
    // Only 200 marks the identity as verified. A last harvest with 202 continues without the mark.
    if (response?.status === 200) markIdentityVerified();
    const isHarvest = benefitType === 'grovio';
    const results: Partial<Record<number, IdentityVerificationFollowUp>> = {
      200: success,
      201: verifiedByOtherAccount,
      202: isHarvest ? lastHarvestAllowed : verifiedByOtherAccount,
      203: verifiedByOtherAccount,
    };
    // A missing response becomes status 0, which isn't in the table. The error shows the code of
    // the lookup, not the status of saving.
    return results[response?.status ?? 0] ?? unexpectedError(lookup.code);
  }
  // Only a lookup with code 203 can be unsuccessful here, since the other failures have returned
  // above.
  if (!lookup.success) return failure;
  if (!defaultSuccessHandler) return success;
  const response = await BackendApis.authenticatedInfo(lookup.response, false);
  // Here 201 counts as saved, whereas the one-account branch reads it as a verification by another
  // account.
  const isSaved = response?.status === 200 || response?.status === 201;
  if (isSaved) markIdentityVerified();
  return isSaved ? { ...success, next: 'back' } : unexpectedError(lookup.code);
}
