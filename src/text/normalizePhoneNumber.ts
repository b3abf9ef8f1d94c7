/**
 * Removes everything but digits from a phone number. Replaces the country code "+82", which keyboards can fill in, with
 * 0.
 */
export const normalizePhoneNumber = (text: string, maxLength: number) =>
  text
    .replace(/^\D*\+82\D*0?/, '0')
    .replace(/\D/g, '')
    .slice(0, maxLength);
