/** Much faster than `toLocaleString`, which would slow down lists on phones. */
export const withCommas = (value: number) => String(value).replace(/\B(?=(\d{3})+$)/g, ',');
