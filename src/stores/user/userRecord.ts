import { BackendApis } from '../../net/BackendApis';
import type {
  KakaoPayInfo,
  MeetUpInfo,
  PermanentMarks,
  UserInfo,
} from '../../net/records/UserInfo';
import { userState } from './userState';

/** What a record tells: its fields, and which address and card are the usual ones. */
type Part = keyof UserInfo | 'usualAddress' | 'usualCard';

/** What the backend may not have heard of yet, and the requests that tell it. */
const onTheirWay = new Map<readonly Part[], Promise<unknown>>();
export const changesHaveArrived = () => Promise.allSettled(onTheirWay.values());
/** For each record on its way the parts in which it may be older than what stands here. */
const olderParts = new Set<Set<Part>>();

/** No record that is asked for before the `request` is answered takes the change back. */
export function noteChange(parts: readonly Part[], request?: Promise<unknown>) {
  for (const older of olderParts) for (const part of parts) older.add(part);
  if (!request) return;
  onTheirWay.set(parts, request);
  const end = () => onTheirWay.delete(parts);
  request.then(end, end);
}

/**
 * Stores a copy of the record with these changes: observers hear only of a new record. `request` tells the backend, if it
 * doesn't know yet.
 */
export function changeUserInfo(changes: Partial<UserInfo>, request?: Promise<unknown>) {
  noteChange(Object.keys(changes) as Part[], request);
  userState.setUserInfo({ ...userState.userInfo, ...changes });
}

/** Gives the answer with the user's record, and the parts in which it may be older than what stands here. */
export async function withOlderParts<Answer>(
  request: Promise<Answer>,
): Promise<[Answer, ReadonlySet<Part>]> {
  const older = new Set([...onTheirWay.keys()].flat());
  olderParts.add(older);
  try {
    return [await request, older];
  } finally {
    olderParts.delete(older);
  }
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
      ...(meetUpInfo?._id && { meetUpInfo: withMember(meetUpInfo, _id, changes) }),
    },
    request,
  );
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
  const request = BackendApis.setUserName(userState.userInfo._id, userName);
  changeProfile({ userName }, request);
  return request;
}

export const addMarks = (marks: PermanentMarks, request?: Promise<unknown>) =>
  changeUserInfo({ permanentMarks: { ...userState.userInfo.permanentMarks, ...marks } }, request);

/** Kept until the next load of the user. */
export const setFirstConversionNudgeActiveStep = (step: number) =>
  addMarks({ FirstConversionNudge_activeStep: step });
export const setNewUserTeamPurchaseTutorial = (value: number) =>
  addMarks(
    { newUserTeamPurchaseTutorial: value },
    BackendApis.setPermanentMarks(value, 'newUserTeamPurchaseTutorial'),
  );
