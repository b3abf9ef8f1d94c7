const normalize = (text: string) => text.replace(/\s/g, '').toUpperCase();

/**
 * Returns whether a contact matches the query. A query with "010" is compared with the phone number, any other with the
 * name.
 */
export const matchSearchTermWithString = (name: string, phoneNumber: string, query: string) =>
  normalize(query.includes('010') ? phoneNumber : name).includes(normalize(query));
