/** Removes everything but digits. Replaces the country code "+82" with 0. */
export const normalizePhoneNumber = (text: string, maxLength: number) =>
  text
    .replace(/^\D*\+82\D*0?/, '0')
    .replace(/\D/g, '')
    .slice(0, maxLength);
