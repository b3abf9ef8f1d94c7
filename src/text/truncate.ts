/** A text of at most so many letters, and three dots where there were more. */
export const truncate = (text: string, longest: number) =>
  text.length > longest ? `${text.slice(0, longest)}...` : text;
