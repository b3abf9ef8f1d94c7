const hourMs = 60 * 60 * 1000;
const utcOffsetHours = 9;

// `useServerTime` calls these functions ten times a second, so they don't use a date library.

export const hourInKorea = (now: number) => (Math.floor(now / hourMs) + utcOffsetHours) % 24;

/** Days since 1970. A day begins at midnight in Korea. */
export const epochDayInKorea = (now: number) => Math.floor((now / hourMs + utcOffsetHours) / 24);
