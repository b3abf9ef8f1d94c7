/**
 * The fields of a card, in the order in which they are filled in: four groups of its number, month and year of expiry, two
 * digits of the password, and the owner's birthday or business number. `opensNext`: with so many digits the buyer is
 * about to go on, and the next part of the form shows.
 */
export const cardFields = [
  { length: 4 },
  { length: 4 },
  { length: 4 },
  // Some numbers have fifteen digits.
  { length: 4, opensNext: 3 },
  { length: 2 },
  { length: 2, opensNext: 1 },
  { length: 2, opensNext: 1 },
  { length: 10, opensNext: 6 },
];
const [month, year] = [4, 5];

export const emptyCard = cardFields.map(() => '');

/** How many parts of the form the buyer has come through. */
export function stepOf(card: readonly string[]): number {
  const ends = cardFields.flatMap(({ opensNext }, at) =>
    opensNext === undefined ? [] : [card[at]!.length >= opensNext],
  );
  const open = ends.indexOf(false);
  return open < 0 ? ends.length : open;
}

/**
 * Takes the text that a field has now. What was pasted or filled in by the phone is divided among the fields it is for.
 * `next` is the field to go on with, once this one is full.
 */
export function fillIn(card: readonly string[], at: number, text: string) {
  const digits = text.replace(/\D/g, '');
  const isTyped = digits.length <= card[at]!.length + 1;
  const filled = [...card];
  if (isTyped || at > year) {
    filled[at] = digits.slice(0, cardFields[at]!.length);
  } else if (at === year) {
    filled[year] = digits.slice(-2);
  } else if (at === month) {
    filled[month] = digits.slice(0, 2);
    if (digits.length > 2) filled[year] = digits.slice(2).slice(-2);
  } else {
    const isWhole = digits.length > 12;
    const groups = digits.match(/\d{1,4}/g)!.slice(0, isWhole ? 4 : 4 - at);
    filled.splice(isWhole ? 0 : at, groups.length, ...groups);
  }
  const isFull = (place: number) => filled[place]!.length >= cardFields[place]!.length;
  const next = cardFields.findIndex((_, place) => place > at && !isFull(place));
  const hasBecomeFull = isFull(at) && filled[at]!.length > card[at]!.length;
  return { card: filled, next: hasBecomeFull ? next : undefined };
}
