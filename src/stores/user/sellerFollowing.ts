import { BackendApis } from '../../net/BackendApis';
import type { IdempotencyKey } from '../../net/idempotencyKeys';
import type { ServiceResponse } from '../../net/service';
import { newId } from '../../platform/newId';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { sendChoice } from '../sync/sendChoice';
import { saveOptimistically } from './saveOptimistically';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

/**
 * Creates a function that adds a seller to the list (`diff` is 1) or removes the seller (`diff` is -1). It returns
 * `undefined` if the backend refuses the change. If the response takes long, it returns `true`, because the change is
 * sent again until a response arrives.
 */
const sellerListChanger =
  (
    list: 'followingSellerIds' | 'alarmingSellerIds',
    send: (
      sellerId: string,
      diff: 1 | -1,
      id: IdempotencyKey,
    ) => Promise<ServiceResponse | undefined>,
  ) =>
  async (sellerId: string, diff: number): Promise<true | undefined> => {
    if (diff !== 1 && diff !== -1) return undefined;
    const currentIds = userState.userInfo[list] ?? [];
    const ids = diff === 1 ? [...currentIds, sellerId] : currentIds.filter((id) => id !== sellerId);
    const id = { value: newId() };
    const saveChoice = () => {
      const request = sendChoice(`${list} ${sellerId}`, () => send(sellerId, diff, id));
      changeUserInfo({ [list]: ids }, request);
      return request;
    };
    const isSaved = await safeTimeOut(saveOptimistically(saveChoice, 2000));
    return isSaved === false ? undefined : true;
  };

export const updateUserSellerFollowing = sellerListChanger(
  'followingSellerIds',
  BackendApis.updateUserSellerFollowing,
);
export const updateUserAgreeFollowAlarm = sellerListChanger(
  'alarmingSellerIds',
  BackendApis.updateUserAgreeFollowAlarm,
);
