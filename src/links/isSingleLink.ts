/** Whether a text is one web address, and holds nothing that a chat would show as a second one. */
export const isSingleLink = (text: string): boolean =>
  /^https?:\/\/[\w.:-]+(\/[\w.!~*'()%?=&+-]+)+$/.test(text);
