/*
 * Decides whether an order at a given moment can leave the same day, and works out that day's
 * deadline. Closed days are matched as Korean calendar days, and a closed day overrules the
 * deadline.
 */
import { toKoreanTime } from '../../text/toKoreanTime';

interface DepartureRules {
  orderFinishDeadline: { hour: number; minute: number };
  /** Day of the week. 0 is Sunday. */
  regularClosedDays?: number | null;
  irregularClosedDays: readonly string[];
}

/**
 * Converts to Korean time before dropping the time: `2026-03-03T15:30:00Z` is 00:30 on 4 March in
 * Korea, so it closes 4 March.
 */
const formatDay = (moment: Parameters<typeof toKoreanTime>[0]) =>
  toKoreanTime(moment).format('YYYY-MM-DD');

export function getTodayDeparture(
  now: ReturnType<typeof toKoreanTime>,
  { orderFinishDeadline, regularClosedDays, irregularClosedDays }: DepartureRules,
  holidays: readonly string[],
) {
  const weekday = now.day();
  const isClosed =
    weekday === 0 ||
    weekday === 6 ||
    weekday === regularClosedDays ||
    [...holidays, ...irregularClosedDays.map(formatDay)].includes(formatDay(now));
  // Calculated on closed days too. The comparison below is strict, so an order exactly at the
  // deadline is too late.
  const deadline = now
    .startOfDay()
    .add(orderFinishDeadline.hour, 'hour')
    .add(orderFinishDeadline.minute, 'minute');
  return { isClosed, isBeforeDeadline: !isClosed && now.isBefore(deadline), deadline };
}
