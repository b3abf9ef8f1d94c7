/** Cleans up a typed or pasted number, which may contain dashes and other characters. */
export const onlyDigits = (text: string, maxLength: number) =>
  text.replace(/\D/g, '').slice(0, maxLength);
