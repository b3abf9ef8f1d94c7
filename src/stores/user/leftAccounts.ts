import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { ifSameSession } from '../sync/ifSameSession';
import { pollInBackground } from '../sync/pollInBackground';
import { userState } from './userState';

/**
 * Loads the user's deleted accounts. A user who has deleted an account doesn't count as a new customer. After a failure,
 * retries in the background.
 */
export async function loadLeftUser(phoneNumber: string) {
  let isLoaded = false;
  const load = async () => {
    const response = await ifSameSession(BackendApis.checkLeftUser(phoneNumber));
    if (response?.status !== 200) return;
    isLoaded = true;
    const accounts = onlyRecords(response.data) ?? [];
    runInAction(() => {
      userState.isLeftUser = accounts.length > 0;
      userState.leftUserRegisteredAddressLogsNum = accounts.reduce(
        (sum, { addressRegisterLogsNum = 0 }) => sum + addressRegisterLogsNum,
        0,
      );
      if (accounts.length) {
        userState.serviceLeftNumber = accounts.length;
        userState.leftInfo = accounts;
      }
    });
  };
  await pollInBackground(load, () => isLoaded);
  userState.setLoadedIsLeftUser(true);
}
