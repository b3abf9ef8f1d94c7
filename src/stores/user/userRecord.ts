import { BackendApis } from '../../net/BackendApis';
import type {
  KakaoPayInfo,
  MeetUpInfo,
  PermanentMarks,
  UserInfo,
} from '../../net/records/UserInfo';
import { userState } from './userState';

/** For each record on its way what has changed here since it was asked for. */
const changesMeanwhile = new Set<Partial<UserInfo>>();

/** Stores a copy of the record with these changes: observers hear only of a new record. */
export function changeUserInfo(changes: Partial<UserInfo>) {
  for (const others of changesMeanwhile) Object.assign(others, changes);
  userState.setUserInfo({ ...userState.userInfo, ...changes });
}

/** Gives the answer, and what the user has changed until it came: an answer with their record doesn't know of that. */
export async function withChangesMeanwhile<Answer>(
  request: Promise<Answer>,
): Promise<[Answer, Partial<UserInfo>]> {
  const changes: Partial<UserInfo> = {};
  changesMeanwhile.add(changes);
  try {
    return [await request, changes];
  } finally {
    changesMeanwhile.delete(changes);
  }
}

export const setUserId = (_id: string) => changeUserInfo({ _id });
export const setPhoneNumber = (phoneNumber: string) => changeUserInfo({ phoneNumber });
export const setIsPayedUser = (isPayedUser: boolean) => changeUserInfo({ isPayedUser });
export const setUserKakaoPayInfo = (kakaoPayInfo: KakaoPayInfo) => changeUserInfo({ kakaoPayInfo });

/** An open meet-up shows its members, so the user's own entry there changes along. */
function changeProfile(changes: { userName?: string; userImageUri?: string }) {
  const { _id, meetUpInfo } = userState.userInfo;
  changeUserInfo({
    ...changes,
    ...(meetUpInfo?._id && { meetUpInfo: withMember(meetUpInfo, _id, changes) }),
  });
}

const withMember = (meetUp: MeetUpInfo, userId: string, changes: object): MeetUpInfo => ({
  ...meetUp,
  membersInfo: meetUp.membersInfo.map((member) =>
    member.userId === userId ? { ...member, ...changes } : member,
  ),
});

export const setUserImageUri = (userImageUri: string) => changeProfile({ userImageUri });

/** The name shows at once, whatever the backend answers. */
export function setUserName(userName: string) {
  changeProfile({ userName });
  return BackendApis.setUserName(userState.userInfo._id, userName);
}

const mark = (marks: PermanentMarks) =>
  changeUserInfo({ permanentMarks: { ...userState.userInfo.permanentMarks, ...marks } });

/** Kept until the next load of the user. */
export const setFirstConversionNudgeActiveStep = (step: number) =>
  mark({ FirstConversionNudge_activeStep: step });
export function setNewUserTeamPurchaseTutorial(value: number) {
  mark({ newUserTeamPurchaseTutorial: value });
  BackendApis.setPermanentMarks(value, 'newUserTeamPurchaseTutorial');
}
