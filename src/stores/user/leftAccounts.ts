import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { userState } from './userState';

/** Loads the user's deleted accounts. A user who has deleted an account doesn't count as a new customer. */
export async function loadLeftUser(phoneNumber: string) {
  const response = await BackendApis.checkLeftUser(phoneNumber);
  const accounts = (response?.status === 200 && onlyRecords(response.data)) || [];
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
    userState.loadedIsLeftUser = true;
  });
}
