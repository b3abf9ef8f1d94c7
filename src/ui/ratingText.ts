/** An average score as older lists write it: up to the next tenth, always with one decimal. */
export const ratingText = (rating: number) =>
  // Without the dust of floating-point numbers: 4.3 stays 4.3.
  (Math.ceil(Number((rating * 10).toFixed(6))) / 10).toFixed(1);
