/** An average score as older lists write it: up to the next tenth, always with one decimal. */
export const ratingText = (rating: number) => (Math.ceil(rating * 10) / 10).toFixed(1);
