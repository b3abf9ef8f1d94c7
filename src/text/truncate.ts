/** If a text is longer than `maxLength` characters, cuts off the rest and adds three dots. */
export const truncate = (text: string, maxLength: number) =>
  text.length > maxLength ? `${text.slice(0, maxLength)}...` : text;
