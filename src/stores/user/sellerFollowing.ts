/*
 * Adds a seller to a list in the user's record or removes one, showing the change before the
 * backend has answered. `sellerListChanger` builds both exported functions: it works out the new
 * list and passes `saveOptimistically` a callback that starts the request and changes the record.
 * The rollback after a failure happens there.
 */
import { BackendApis } from '../../net/BackendApis';
import type { IdempotencyKey } from '../../net/idempotencyKeys';
import type { ServiceResponse } from '../../net/service';
import { newId } from '../../platform/newId';
import { sendChoice } from '../sync/sendChoice';
import { saveOptimistically } from './saveOptimistically';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

/**
 * Creates a function that adds a seller to the list (`diff` is 1) or removes the seller (`diff` is -1). It returns
 * `undefined` if the change can't be saved.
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
    // Adding keeps duplicates, while removing drops every occurrence: `['other', 'seller',
    // 'seller']` becomes `['other']`.
    const ids = diff === 1 ? [...currentIds, sellerId] : currentIds.filter((id) => id !== sellerId);
    // Created once per change, outside the callback of `sendChoice`, so that a repeated `send`
    // carries the same id.
    const id = { value: newId() };
    const saveChoice = () => {
      const request = sendChoice(`${list} ${sellerId}`, () => send(sellerId, diff, id));
      // Comes after the start of the request, because the local change is recorded together with
      // it.
      changeUserInfo({ [list]: ids }, request);
      return request;
    };
    // Only the status 2000 counts as saved. A change that was replaced, or whose session has
    // ended, gives `undefined` there and `true` here.
    return (await saveOptimistically(saveChoice, 2000)) === false ? undefined : true;
  };

export const updateUserSellerFollowing = sellerListChanger(
  'followingSellerIds',
  BackendApis.updateUserSellerFollowing,
);
export const updateUserAgreeFollowAlarm = sellerListChanger(
  'alarmingSellerIds',
  BackendApis.updateUserAgreeFollowAlarm,
);
