import { BackendApis } from '../../net/BackendApis';
import { toEpochMs } from '../../text/toKoreanTime';
import { userState } from './userState';

export async function loadCurrentTime() {
  const response = await BackendApis.getCurrentDate();
  // Without an answer the time is an invalid one.
  userState.setCurrentTime(new Date(toEpochMs(response?.data)));
}
