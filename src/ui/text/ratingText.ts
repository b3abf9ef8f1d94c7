/** Formats a rating with one decimal. Rounds up: 4.21 becomes "4.3". */
export const ratingText = (rating: number) =>
  // Removes floating-point errors first, so that an average of 4.3 isn't rounded up to 4.4.
  (Math.ceil(Number((rating * 10).toFixed(6))) / 10).toFixed(1);
