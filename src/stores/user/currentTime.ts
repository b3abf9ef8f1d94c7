import { BackendApis } from '../../net/BackendApis';
import { timeOf } from '../../text/inKorea';
import { userState } from './userState';

export async function loadCurrentTime() {
  const response = await BackendApis.getCurrentDate();
  // Without an answer the time is an invalid one.
  userState.setCurrentTime(new Date(timeOf(response?.data)));
}
