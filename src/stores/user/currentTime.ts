import { BackendApis } from '../../net/BackendApis';
import { toEpochMs } from '../../text/toKoreanTime';
import { userState } from './userState';

export async function loadCurrentTime() {
  const response = await BackendApis.getCurrentDate();
  // The date is invalid if the request fails.
  userState.setCurrentTime(new Date(toEpochMs(response?.data)));
}
