/** Shortens a text to `maxLength` characters, followed by three dots. */
export const truncate = (text: string, maxLength: number) =>
  text.length > maxLength ? `${text.slice(0, maxLength)}...` : text;
