/** What a field for a number keeps of a text: keyboards offer other characters too, and pasted numbers have dashes. */
export const onlyDigits = (text: string, maxLength: number) =>
  text.replace(/\D/g, '').slice(0, maxLength);
