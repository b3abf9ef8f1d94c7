import { epochDayInKorea, hourInKorea } from './hoursInKorea';

const unitMs = { minute: 60_000, hour: 3_600_000, day: 86_400_000 };
/** Korea has no summer time. That of the phone must not come in between, so only fields of UTC are read. */
const utcOffsetMs = 9 * unitMs.hour;

/** A record has a text where it came from a server, and a date where the application wrote it. */
type Moment = KoreanMoment | { toJSON(): string } | string | number | null | undefined;

/** As couriers and sellers write it, some of them with dots. */
const withoutZone = /^(\d{4})[-.]?(\d\d)[-.]?(\d\d)(?:[ T](\d\d:\d\d(?::\d\d)?)(?:\.\d+)?)?$/;

/**
 * A moment that somebody else has written, in milliseconds; none if it can't be read. Whatever compares times of the server
 * asks here: `Date` would take a text without a zone for the phone's own, and on some phones for none at all.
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

/** A moment, and what the clocks in Korea show then. It never changes: each step gives another one. */
class KoreanMoment {
  constructor(private readonly timeMs: number) {}

  valueOf = () => this.timeMs;
  isValid = () => !Number.isNaN(new Date(this.timeMs + utcOffsetMs).getTime());
  isBefore = (other: KoreanMoment) => this.timeMs < other.timeMs;
  isAfter = (other: KoreanMoment) => this.timeMs > other.timeMs;

  hour = () => hourInKorea(this.timeMs);
  /** The weekday, counted from Sunday. */
  day = () => new Date(this.timeMs + utcOffsetMs).getUTCDay();
  /** How many midnights have passed since the other moment. */
  daysSince = (other: KoreanMoment) => epochDayInKorea(this.timeMs) - epochDayInKorea(other.timeMs);
  isSameDay = (other: KoreanMoment) => this.daysSince(other) === 0;

  add = (count: number, unit: keyof typeof unitMs) =>
    new KoreanMoment(this.timeMs + count * unitMs[unit]);
  startOfDay = () => new KoreanMoment(epochDayInKorea(this.timeMs) * unitMs.day - utcOffsetMs);

  /** As "YYYY-MM-DD HH:mm:ss". A single letter writes no zero before the number. Nothing for a time that can't be read. */
  format(pattern: string): string {
    if (!this.isValid()) return '';
    // What never ends lasts until the last evening of 9999, which in Korea is a year with five digits.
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
 * A moment as the clocks in Korea show it, wherever the phone is; without one, the present. A text without a zone is told
 * by them already. What a record leaves open is no moment, or an order would have arrived just now.
 */
export const toKoreanTime = (...args: [moment?: Moment]) =>
  new KoreanMoment(args.length ? toEpochMs(args[0]) : Date.now());
