import { BackendApis } from '../../net/BackendApis';
import type {
  KakaoPayInfo,
  MeetUpInfo,
  PermanentMarks,
  UserInfo,
} from '../../net/records/UserInfo';
import { createLocalOverrides } from '../sync/localOverrides';
import { userState } from './userState';

/** What the backend has of the user: the usual address and card among it, not those that were chosen for one purchase. */
export const userInfoOverrides = createLocalOverrides<Partial<UserInfo>>();

/**
 * Stores a copy of the record with these changes: observers hear only of a new record. So the record stands at the backend,
 * or as here before.
 */
export const mergeUserInfo = (changes: Partial<UserInfo>) =>
  userState.setUserInfo({ ...userState.userInfo, ...changes });

/**
 * For what the user changes. `request` tells the backend, if it doesn't know yet; `saveOptimistically` puts back what it
 * refuses.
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

/** An open meet-up shows its members, so the user's own entry there changes along. */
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

/** The name shows at once, whatever the backend answers. */
export function setUserName(userName: string) {
  const request = BackendApis.setUserName(userState.userInfo._id, userName);
  changeProfile({ userName }, request);
  return request;
}

export const addPermanentMarks = (marks: PermanentMarks, request?: Promise<unknown>) =>
  changeUserInfo({ permanentMarks: { ...userState.userInfo.permanentMarks, ...marks } }, request);

/** Kept until the next load of the user. */
export const setFirstConversionNudgeActiveStep = (step: number) =>
  addPermanentMarks({ FirstConversionNudge_activeStep: step });
export const setNewUserTeamPurchaseTutorial = (value: number) =>
  addPermanentMarks(
    { newUserTeamPurchaseTutorial: value },
    BackendApis.setPermanentMarks(value, 'newUserTeamPurchaseTutorial'),
  );
