import dayjs, { type ConfigType } from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);
dayjs.extend(timezone);
dayjs.tz.setDefault('Asia/Seoul');

const dayAlone = /^\d{4}-\d\d-\d\d$/;

/** A moment as the clocks in Korea show it, wherever the phone is. A day alone is that day in Korea. */
export const inKorea = (moment?: ConfigType) =>
  typeof moment === 'string' && dayAlone.test(moment) ? dayjs.tz(moment) : dayjs(moment).tz();
