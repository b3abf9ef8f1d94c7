import { BackendApis } from '../../net/BackendApis';
import { toEpochMs } from '../../text/toKoreanTime';
import { userState } from './userState';

export async function loadCurrentTime() {
  const response = await BackendApis.getCurrentDate();
  // An invalid date if there is no response.
  userState.setCurrentTime(new Date(toEpochMs(response?.data)));
}
