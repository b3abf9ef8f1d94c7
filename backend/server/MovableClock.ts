import type { Clock } from './Clock';
import { HttpError } from './Feature';

export class MovableClock implements Clock {
  private offsetMs = 0;

  now = () => new Date(Date.now() + this.offsetMs);

  /** Moves the clock to `time`. Without `time`, resets the clock to this machine's time. */
  moveTo(time?: string) {
    const offsetMs = time === undefined ? 0 : Date.parse(time) - Date.now();
    if (Number.isNaN(offsetMs))
      throw new HttpError(400, { status: 400, message: `invalid time "${time}"` });
    this.offsetMs = offsetMs;
  }
}
