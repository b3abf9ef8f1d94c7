import dayjs, { type ConfigType } from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);
dayjs.extend(timezone);
dayjs.tz.setDefault('Asia/Seoul');

/** A moment as the clocks in Korea show it, wherever the phone is. */
export const inKorea = (moment?: ConfigType) => dayjs(moment).tz();
