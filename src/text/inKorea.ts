import dayjs, { type ConfigType } from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/**
 * Korea has no summer time. Naming its zone instead would fail on phones, whose engine cannot read its own date texts.
 */
const minutesAheadOfUtc = 9 * 60;

/** As couriers write it, some of them with dots. */
const withoutZone = /^(\d{4})[-.](\d\d)[-.](\d\d)(?: (\d\d:\d\d(?::\d\d)?))?$/;

function read(moment: ConfigType) {
  if (typeof moment === 'string')
    return moment.replace(
      withoutZone,
      (_, year, month, day, time = '00:00') => `${year}-${month}-${day}T${time}+09:00`,
    );
  // Moved to Korea once more, a moment that is there already would come out in the phone's own zone.
  return dayjs.isDayjs(moment) ? moment.valueOf() : moment;
}

/** A moment as the clocks in Korea show it, wherever the phone is. A text without a zone is told by them already. */
export const inKorea = (moment?: ConfigType) => dayjs(read(moment)).utcOffset(minutesAheadOfUtc);
