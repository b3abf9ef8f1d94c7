import { epochDayInKorea, hourInKorea } from './hoursInKorea';

const unitMs = { minute: 60_000, hour: 3_600_000, day: 86_400_000 };
/** Constant, because Korea has no daylight saving time. The code below adds this offset and then reads UTC fields. */
const utcOffsetMs = 9 * unitMs.hour;

/** The backend sends strings. Records that the app has created can contain `Date` objects. */
type Moment = KoreanMoment | { toJSON(): string } | string | number | null | undefined;

/** Times without a time zone, as couriers and sellers write them. Some contain dots. */
const withoutZone = /^(\d{4})[-.]?(\d\d)[-.]?(\d\d)(?:[ T](\d\d:\d\d(?::\d\d)?)(?:\.\d+)?)?$/;

/** Reads a time without a time zone as Korean time. Returns NaN for an invalid time. */
export const toEpochMs = (moment: Moment): number =>
  typeof moment === 'string'
    ? Date.parse(
        moment.replace(
          withoutZone,
          (_, year, month, day, time = '00:00') => `${year}-${month}-${day}T${time}+09:00`,
        ),
      )
    : Number(moment ?? Number.NaN);

class KoreanMoment {
  constructor(private readonly timeMs: number) {}

  valueOf = () => this.timeMs;
  isValid = () => !Number.isNaN(new Date(this.timeMs + utcOffsetMs).getTime());
  isBefore = (other: KoreanMoment) => this.timeMs < other.timeMs;
  isAfter = (other: KoreanMoment) => this.timeMs > other.timeMs;

  hour = () => hourInKorea(this.timeMs);
  /** 0 is Sunday. */
  day = () => new Date(this.timeMs + utcOffsetMs).getUTCDay();
  /** Number of midnights between the two moments. */
  daysSince = (other: KoreanMoment) => epochDayInKorea(this.timeMs) - epochDayInKorea(other.timeMs);
  isSameDay = (other: KoreanMoment) => this.daysSince(other) === 0;

  add = (count: number, unit: keyof typeof unitMs) =>
    new KoreanMoment(this.timeMs + count * unitMs[unit]);
  startOfDay = () => new KoreanMoment(epochDayInKorea(this.timeMs) * unitMs.day - utcOffsetMs);

  /** `pattern` can be "YYYY-MM-DD HH:mm" or "M/D", for example. Returns an empty text if the time is invalid. */
  format(pattern: string): string {
    if (!this.isValid()) return '';
    // From the year 10000 on, the result of `toISOString` starts with "+0". Removes this prefix.
    const [year, month, day, hour, minute, second] = new Date(this.timeMs + utcOffsetMs)
      .toISOString()
      .replace(/^\+0/, '')
      .split(/\D/);
    const fields: Record<string, string | undefined> = {
      YYYY: year,
      YY: year?.slice(-2),
      MM: month,
      DD: day,
      HH: hour,
      mm: minute,
      ss: second,
    };
    return pattern.replace(
      /YYYY|([YMDHms])\1?/g,
      (field) => fields[field] ?? String(Number(fields[field + field])),
    );
  }
}

/** `toKoreanTime()` is the current time, but `toKoreanTime(undefined)` is invalid. */
export const toKoreanTime = (...args: [moment?: Moment]) =>
  new KoreanMoment(args.length ? toEpochMs(args[0]) : Date.now());
