const hourMs = 60 * 60 * 1000;
const utcOffsetHours = 9;

// Asked ten times a second while a clock is shown: a date library would take a slow phone's time.

/** The hour that the clocks in Korea show, wherever the phone is. */
export const hourInKorea = (now: number) => (Math.floor(now / hourMs) + utcOffsetHours) % 24;

/** Another number for each day in Korea. */
export const epochDayInKorea = (now: number) => Math.floor((now / hourMs + utcOffsetHours) / 24);
