export interface CountdownFormat {
  /** Shows 26 hours as "26:03:04" instead of "1일 2시간". */
  isEventDeal?: boolean;
  isTimeDeal?: boolean;
  isLureDeal?: boolean;
  onlySeconds?: boolean;
  removeHours?: boolean;
}

const padded = (value: number, length = 2) => String(value).padStart(length, '0');

/** `leftTime` and `interval` are in milliseconds. `interval` is the time between two updates. */
export function timeFormatterV2(
  leftTime: number,
  interval: number,
  { isEventDeal, isTimeDeal, isLureDeal, onlySeconds, removeHours }: CountdownFormat = {},
): string {
  if (Number.isNaN(leftTime)) return '';
  const showsTenths = interval < 1000;
  if (leftTime <= 0) return showsTenths ? '00:00:00.0' : '00:00:00';

  const days = Math.floor(leftTime / 86_400_000);
  const hours = Math.floor((leftTime % 86_400_000) / 3_600_000);
  const minutes = Math.floor((leftTime % 3_600_000) / 60_000);
  const seconds = (Math.floor((leftTime % 60_000) / interval) * interval) / 1000;
  const totalHours = days * 24 + hours;
  const secondsText = showsTenths ? seconds.toFixed(1).padStart(4, '0') : padded(seconds);
  const wholeSeconds = padded(Math.floor(seconds));

  if (removeHours) return `${padded(minutes)}:${secondsText}`;
  if (onlySeconds) return String(totalHours * 3600 + minutes * 60 + seconds);
  if (isLureDeal) {
    return days > 0 ? `마감 ${days}일전` : `${totalHours}:${padded(minutes)}:${wholeSeconds} 남음`;
  }
  if (isTimeDeal) return `${totalHours}시간 ${padded(minutes)}분 ${wholeSeconds}초`;
  if (days > 0 && !isEventDeal) return `${days}일 ${hours}시간`;
  return `${padded(totalHours)}:${padded(minutes)}:${secondsText}`;
}
