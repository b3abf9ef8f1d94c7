import { BackendApis } from '../../net/BackendApis';
import { toEpochMs } from '../../text/toKoreanTime';
import { userState } from './userState';

export async function loadCurrentTime() {
  const response = await BackendApis.getCurrentDate();
  // Without a response, this stores an invalid date.
  userState.setCurrentTime(new Date(toEpochMs(response?.data)));
}
