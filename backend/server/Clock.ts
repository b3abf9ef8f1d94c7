/**
 * Source of the current time, which `MovableClock` implements with an adjustable offset.
 */
export interface Clock {
  now: () => Date;
}
