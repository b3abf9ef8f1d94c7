import { HttpError } from './Backend';
import type { Clock } from './Clock';

/** The time of this machine, until somebody puts the shop into another one. */
export class MovableClock implements Clock {
  private ahead = 0;

  now = () => new Date(Date.now() + this.ahead);

  /** Without a time it goes back to that of this machine. */
  moveTo(time?: string) {
    const ahead = time === undefined ? 0 : Date.parse(time) - Date.now();
    if (Number.isNaN(ahead))
      throw new HttpError(400, { status: 400, message: `no time "${time}"` });
    this.ahead = ahead;
  }
}
