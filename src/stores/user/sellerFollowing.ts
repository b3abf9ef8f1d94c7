import { BackendApis } from '../../net/BackendApis';
import type { Answer } from '../../net/service';
import { isSaved } from './isSaved';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

/** 1 adds the seller to a list of the user, -1 takes it out. Answers true when the backend has accepted. */
const sellerListChanger =
  (
    list: 'followingSellerIds' | 'alarmingSellerIds',
    send: (sellerId: string, diff: 1 | -1) => Promise<Answer | undefined>,
  ) =>
  async (sellerId: string, diff: number): Promise<true | undefined> => {
    if (diff !== 1 && diff !== -1) return undefined;
    const listed = () => userState.userInfo[list] ?? [];
    const wasListed = listed().includes(sellerId);
    const put = (isListed: boolean, request?: Promise<unknown>) =>
      changeUserInfo(
        {
          [list]: isListed ? [...listed(), sellerId] : listed().filter((id) => id !== sellerId),
        },
        request,
      );
    const request = send(sellerId, diff);
    put(diff === 1, request);
    const isDone = await isSaved(
      request,
      () => listed().includes(sellerId) === (diff === 1),
      () => listed().includes(sellerId) !== wasListed && put(wasListed, request),
      2000,
    );
    return isDone || undefined;
  };

export const updateUserSellerFollowing = sellerListChanger(
  'followingSellerIds',
  BackendApis.updateUserSellerFollowing,
);
export const updateUserAgreeFollowAlarm = sellerListChanger(
  'alarmingSellerIds',
  BackendApis.updateUserAgreeFollowAlarm,
);
