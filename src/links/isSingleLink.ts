/** Returns whether a text is exactly one URL, without anything that a chat would show as a second link. */
export const isSingleLink = (text: string): boolean =>
  /^https?:\/\/[\w.:-]+(\/[\w.!~*'()%?=&+-]+)+$/.test(text);
