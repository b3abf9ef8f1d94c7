/**
 * What a field for a phone number keeps of a text: keyboards fill in "+82 10-1234-5678", as it is written abroad, and
 * pasted numbers have hyphens.
 */
export const normalizePhoneNumber = (text: string, maxLength: number) =>
  text
    .replace(/^\D*\+82\D*0?/, '0')
    .replace(/\D/g, '')
    .slice(0, maxLength);
