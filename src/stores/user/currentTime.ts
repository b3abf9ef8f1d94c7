import dayjs from 'dayjs';
import { BackendApis } from '../../net/BackendApis';
import { userState } from './userState';

export async function loadCurrentTime() {
  const answer = await BackendApis.getCurrentDate();
  // Without an answer the time must be an invalid one: dayjs() of nothing would be the phone's own.
  userState.setCurrentTime(dayjs(answer?.data ?? null));
}
