import { toEpochMs } from './toKoreanTime';

const minuteMs = 60_000;

/** For example "3일 전", or "3일 후" for a time in the future. */
export function TimeDiffText(time: string | Date, now = Date.now()): string {
  const distance = now - toEpochMs(time);
  const suffix = distance < 0 ? '후' : '전';
  const minutes = Math.ceil(Math.abs(distance) / minuteMs);
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  const units: [number, string][] = [
    [Math.floor(days / 365), '년'],
    [Math.floor(days / 30), '달'],
    [Math.floor(days / 7), '주'],
    [days, '일'],
    [hours, '시간'],
  ];
  const [count, unit] = units.find(([number]) => number > 0) ?? [minutes, '분'];
  return `${count}${unit} ${suffix}`;
}
