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
 * Local overrides for the user's record as the backend stores it. It contains the saved address and card, not those
 * chosen for a single purchase.
 */
export const userInfoOverrides = createLocalOverrides<Partial<UserInfo>>();

/**
 * Stores a copy of the record with these changes, because observers notice only a new object. Use it for values that
 * the backend already has, or to undo a change.
 */
export const mergeUserInfo = (changes: Partial<UserInfo>) =>
  userState.setUserInfo({ ...userState.userInfo, ...changes });

/**
 * Stores changes that the user has made, and protects them from stale responses. `request` sends the changes. Omit it
 * if the backend already has them. To roll back refused changes, use `saveOptimistically`.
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

/** Shows the new name at once, and doesn't roll it back if the backend refuses it. */
export function setUserName(userName: string) {
  const request = BackendApis.setUserName(userState.userInfo._id, userName);
  changeProfile({ userName }, request);
  return request;
}

export const addPermanentMarks = (marks: PermanentMarks, request?: Promise<unknown>) =>
  changeUserInfo({ permanentMarks: { ...userState.userInfo.permanentMarks, ...marks } }, request);

/** Not sent to the backend, so the value is lost when the app restarts. */
export const setFirstConversionNudgeActiveStep = (step: number) =>
  addPermanentMarks({ FirstConversionNudge_activeStep: step });
export const setNewUserTeamPurchaseTutorial = (value: number) =>
  addPermanentMarks(
    { newUserTeamPurchaseTutorial: value },
    BackendApis.setPermanentMarks(value, 'newUserTeamPurchaseTutorial'),
  );
