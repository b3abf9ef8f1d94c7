import { BackendApis } from '../../net/BackendApis';
import type {
  KakaoPayInfo,
  MeetUpInfo,
  PermanentMarks,
  UserInfo,
} from '../../net/records/UserInfo';
import { createLocalOverrides } from '../sync/localOverrides';
import { userState } from './userState';

/**
 * Local overrides for the record as the backend stores it: with the saved address and card, not with those chosen for a
 * single purchase.
 */
export const userInfoOverrides = createLocalOverrides<Partial<UserInfo>>();

/**
 * Stores a copy of the record with these changes, because observers notice only a new object. Use it for values that
 * the backend already has, or that go back to an earlier state.
 */
export const mergeUserInfo = (changes: Partial<UserInfo>) =>
  userState.setUserInfo({ ...userState.userInfo, ...changes });

/**
 * For changes by the user, which a stale response must not undo. `request` sends them, unless the backend has them
 * already. `saveOptimistically` rolls them back if they are refused.
 */
export function changeUserInfo(changes: Partial<UserInfo>, request?: Promise<unknown>) {
  const previousUserInfo = userState.userInfo;
  const { defaultAddressInfo, representativeCardInfo, ...otherChanges } = changes;
  userInfoOverrides.record(previousUserInfo, { ...previousUserInfo, ...otherChanges }, request);
  mergeUserInfo(changes);
}

export const setUserId = (_id: string) => changeUserInfo({ _id });
export const setPhoneNumber = (phoneNumber: string) => changeUserInfo({ phoneNumber });
export const setIsPayedUser = (isPayedUser: boolean) => changeUserInfo({ isPayedUser });
export const setUserKakaoPayInfo = (kakaoPayInfo: KakaoPayInfo) => changeUserInfo({ kakaoPayInfo });

/** Also changes the user's own entry in an open meet-up, which shows its members. */
function changeProfile(
  changes: { userName?: string; userImageUri?: string },
  request?: Promise<unknown>,
) {
  const { _id, meetUpInfo } = userState.userInfo;
  changeUserInfo(
    {
      ...changes,
      ...(meetUpInfo?._id && { meetUpInfo: updateMeetUpMember(meetUpInfo, _id, changes) }),
    },
    request,
  );
}

const updateMeetUpMember = (meetUp: MeetUpInfo, userId: string, changes: object): MeetUpInfo => ({
  ...meetUp,
  membersInfo: meetUp.membersInfo.map((member) =>
    member.userId === userId ? { ...member, ...changes } : member,
  ),
});

export const setUserImageUri = (userImageUri: string) => changeProfile({ userImageUri });

/** The name is shown at once, and stays whatever the backend responds. */
export function setUserName(userName: string) {
  const request = BackendApis.setUserName(userState.userInfo._id, userName);
  changeProfile({ userName }, request);
  return request;
}

export const addPermanentMarks = (marks: PermanentMarks, request?: Promise<unknown>) =>
  changeUserInfo({ permanentMarks: { ...userState.userInfo.permanentMarks, ...marks } }, request);

/** Not sent to the backend, so it lasts only until the user is reloaded. */
export const setFirstConversionNudgeActiveStep = (step: number) =>
  addPermanentMarks({ FirstConversionNudge_activeStep: step });
export const setNewUserTeamPurchaseTutorial = (value: number) =>
  addPermanentMarks(
    { newUserTeamPurchaseTutorial: value },
    BackendApis.setPermanentMarks(value, 'newUserTeamPurchaseTutorial'),
  );
