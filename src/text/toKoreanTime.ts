import { epochDayInKorea, hourInKorea } from './hoursInKorea';

const unitMs = { minute: 60_000, hour: 3_600_000, day: 86_400_000 };
/** Korea has no daylight saving time. The phone's time zone may have it, so the code below reads only UTC fields. */
const utcOffsetMs = 9 * unitMs.hour;

/** Servers send times as texts. Records that the app has created can contain `Date` objects. */
type Moment = KoreanMoment | { toJSON(): string } | string | number | null | undefined;

/** Times without a time zone, as couriers and sellers write them. Some contain dots. */
const withoutZone = /^(\d{4})[-.]?(\d\d)[-.]?(\d\d)(?:[ T](\d\d:\d\d(?::\d\d)?)(?:\.\d+)?)?$/;

/**
 * Converts a time from a server to milliseconds, or to NaN if it is invalid. Use this instead of `Date`, which would
 * read texts without a time zone as the phone's local time.
 */
export const toEpochMs = (moment: Moment): number =>
  typeof moment === 'string'
    ? Date.parse(
        moment.replace(
          withoutZone,
          (_, year, month, day, time = '00:00') => `${year}-${month}-${day}T${time}+09:00`,
        ),
      )
    : Number(moment ?? Number.NaN);

/** An immutable moment with its date and time in Korea. */
class KoreanMoment {
  constructor(private readonly timeMs: number) {}

  valueOf = () => this.timeMs;
  isValid = () => !Number.isNaN(new Date(this.timeMs + utcOffsetMs).getTime());
  isBefore = (other: KoreanMoment) => this.timeMs < other.timeMs;
  isAfter = (other: KoreanMoment) => this.timeMs > other.timeMs;

  hour = () => hourInKorea(this.timeMs);
  /** The weekday, 0 is Sunday. */
  day = () => new Date(this.timeMs + utcOffsetMs).getUTCDay();
  /** Number of midnights between the two moments. */
  daysSince = (other: KoreanMoment) => epochDayInKorea(this.timeMs) - epochDayInKorea(other.timeMs);
  isSameDay = (other: KoreanMoment) => this.daysSince(other) === 0;

  add = (count: number, unit: keyof typeof unitMs) =>
    new KoreanMoment(this.timeMs + count * unitMs[unit]);
  startOfDay = () => new KoreanMoment(epochDayInKorea(this.timeMs) * unitMs.day - utcOffsetMs);

  /**
   * Formats the moment, for example with "YYYY-MM-DD HH:mm:ss". Single letters, as in "M/D", omit leading zeros.
   * Returns an empty text if the time is invalid.
   */
  format(pattern: string): string {
    if (!this.isValid()) return '';
    // Unlimited periods end on 9999-12-31 UTC. In Korea, this is already the year 10000, which `toISOString` writes as
    // "+010000".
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

/**
 * Returns a moment in Korean time. Without an argument, returns the current time. `undefined` gives an invalid moment,
 * because an order without a date must not seem to have arrived today. Texts without a time zone are read as Korean
 * time.
 */
export const toKoreanTime = (...args: [moment?: Moment]) =>
  new KoreanMoment(args.length ? toEpochMs(args[0]) : Date.now());
