const normalize = (text: string) => text.replace(/\s/g, '').toUpperCase();

/** Returns whether a contact matches the query: by phone number if the query contains "010", otherwise by name. */
export const matchSearchTermWithString = (name: string, phoneNumber: string, query: string) =>
  normalize(query.includes('010') ? phoneNumber : name).includes(normalize(query));
