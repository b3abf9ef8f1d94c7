/**
 * Removes everything but digits from a typed or pasted phone number, and converts the international form "+82
 * 10-1234-5678", which keyboards fill in.
 */
export const normalizePhoneNumber = (text: string, maxLength: number) =>
  text
    .replace(/^\D*\+82\D*0?/, '0')
    .replace(/\D/g, '')
    .slice(0, maxLength);
