const normalize = (text: string) => text.replace(/\s/g, '').toUpperCase();

/** Compares a query that contains "010" with the phone number, and any other query with the name. */
export const matchSearchTermWithString = (name: string, phoneNumber: string, query: string) =>
  normalize(query.includes('010') ? phoneNumber : name).includes(normalize(query));
