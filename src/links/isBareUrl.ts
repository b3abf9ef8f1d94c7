/** Returns `true` only if the text is a single URL with a path, and nothing else. */
export const isBareUrl = (text: string): boolean =>
  /^https?:\/\/[\w.:-]+(\/[\w.!~*'()%?=&+-]+)+$/.test(text);
