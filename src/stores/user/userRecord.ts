import { BackendApis } from '../../net/BackendApis';
import type {
  KakaoPayInfo,
  MeetUpInfo,
  PermanentMarks,
  UserInfo,
} from '../../net/records/UserInfo';
import { createLocalOverrides } from '../sync/localOverrides';
import { sendChoice } from '../sync/sendChoice';
import { userState } from './userState';

/**
 * Local changes that a stale user record must not undo. Contains the saved address and card, not those that were chosen
 * for one purchase.
 */
export const userInfoOverrides = createLocalOverrides<Partial<UserInfo>>();

/** Use `changeUserInfo` instead if a stale response must not overwrite the changes. */
export const mergeUserInfo = (changes: Partial<UserInfo>) =>
  userState.setUserInfo({ ...userState.userInfo, ...changes });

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

/** Also changes the user's name or picture in the member list of `meetUpInfo`. */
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

/** Call this function in `saveOptimistically`, which rolls back the new name if it can't be saved. */
export function setUserName(userName: string) {
  const { _id } = userState.userInfo;
  const request = sendChoice('userName', () => BackendApis.setUserName(_id, userName));
  changeProfile({ userName }, request);
  return request;
}

export const addPermanentMarks = (marks: PermanentMarks, request?: Promise<unknown>) =>
  changeUserInfo({ permanentMarks: { ...userState.userInfo.permanentMarks, ...marks } }, request);

/** Changes the step only on this device. `FirstConversionNudgeScreen` sends the step to the backend. */
export const setFirstConversionNudgeActiveStep = (step: number) =>
  addPermanentMarks({ FirstConversionNudge_activeStep: step });
export const setNewUserTeamPurchaseTutorial = (value: number) =>
  addPermanentMarks(
    { newUserTeamPurchaseTutorial: value },
    BackendApis.setPermanentMarks(value, 'newUserTeamPurchaseTutorial'),
  );
