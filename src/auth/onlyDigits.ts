export const onlyDigits = (text: string, maxLength: number) =>
  text.replace(/\D/g, '').slice(0, maxLength);
