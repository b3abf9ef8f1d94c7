import type { Clock } from './Clock';
import { HttpError } from './Feature';

/** The time of this machine, until somebody puts the shop into another one. */
export class MovableClock implements Clock {
  private offsetMs = 0;

  now = () => new Date(Date.now() + this.offsetMs);

  /** Without a time it goes back to that of this machine. */
  moveTo(time?: string) {
    const offsetMs = time === undefined ? 0 : Date.parse(time) - Date.now();
    if (Number.isNaN(offsetMs))
      throw new HttpError(400, { status: 400, message: `no time "${time}"` });
    this.offsetMs = offsetMs;
  }
}
