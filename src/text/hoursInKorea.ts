const hourMs = 60 * 60 * 1000;
const utcOffsetHours = 9;

// `useServerTime` calls these functions ten times a second, so they don't use a date library.

/** The hour in Korea, whatever the phone's time zone. */
export const hourInKorea = (now: number) => (Math.floor(now / hourMs) + utcOffsetHours) % 24;

/** Number of days since 1970, by the date in Korea. */
export const epochDayInKorea = (now: number) => Math.floor((now / hourMs + utcOffsetHours) / 24);
