const normalize = (text: string) => text.replace(/\s/g, '').toUpperCase();

/** Whether a contact is meant: by the number when the text looks like one, else by the name. */
export const matchSearchTermWithString = (name: string, phoneNumber: string, query: string) =>
  normalize(query.includes('010') ? phoneNumber : name).includes(normalize(query));
