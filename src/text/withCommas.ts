/** Digits in groups of three. Much faster than `toLocaleString`, which lists would feel on a phone. */
export const withCommas = (value: number) => String(value).replace(/\B(?=(\d{3})+$)/g, ',');
