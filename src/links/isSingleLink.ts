/** Returns whether the text is one URL and nothing else. */
export const isSingleLink = (text: string): boolean =>
  /^https?:\/\/[\w.:-]+(\/[\w.!~*'()%?=&+-]+)+$/.test(text);
