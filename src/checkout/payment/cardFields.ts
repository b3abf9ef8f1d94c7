/**
 * The fields of a card, in the order in which they are filled in: four groups of its number, month and year of expiry, two
 * digits of the password, and the owner's birthday or business number. `nextStepLength`: with so many digits the buyer is
 * about to go on, and the next part of the form shows.
 */
export const cardFields = [
  { length: 4 },
  { length: 4 },
  { length: 4 },
  // Some numbers have fifteen digits.
  { length: 4, nextStepLength: 3 },
  { length: 2 },
  { length: 2, nextStepLength: 1 },
  { length: 2, nextStepLength: 1 },
  { length: 10, nextStepLength: 6 },
];
const [month, year] = [4, 5];

export const emptyCard = cardFields.map(() => '');

/** How many parts of the form the buyer has come through. */
export function countCompletedSteps(card: readonly string[]): number {
  const finishedSteps = cardFields.flatMap(({ nextStepLength }, fieldIndex) =>
    nextStepLength === undefined ? [] : [card[fieldIndex]!.length >= nextStepLength],
  );
  const open = finishedSteps.indexOf(false);
  return open < 0 ? finishedSteps.length : open;
}

/**
 * Takes the text that a field has now. What was pasted or filled in by the phone is divided among the fields it is for.
 * `next` is the field to go on with, once this one is full.
 */
export function fillCardField(card: readonly string[], fieldIndex: number, text: string) {
  const digits = text.replace(/\D/g, '');
  const isSingleKey = digits.length <= card[fieldIndex]!.length + 1;
  const filledCard = [...card];
  if (isSingleKey || fieldIndex > year) {
    filledCard[fieldIndex] = digits.slice(0, cardFields[fieldIndex]!.length);
  } else if (fieldIndex === year) {
    filledCard[year] = digits.slice(-2);
  } else if (fieldIndex === month) {
    filledCard[month] = digits.slice(0, 2);
    if (digits.length > 2) filledCard[year] = digits.slice(2).slice(-2);
  } else {
    const isFullNumber = digits.length > 12;
    const groups = digits.match(/\d{1,4}/g)!.slice(0, isFullNumber ? 4 : 4 - fieldIndex);
    filledCard.splice(isFullNumber ? 0 : fieldIndex, groups.length, ...groups);
  }
  const isFieldFull = (index: number) => filledCard[index]!.length >= cardFields[index]!.length;
  const next = cardFields.findIndex((_, index) => index > fieldIndex && !isFieldFull(index));
  const isNowFull =
    isFieldFull(fieldIndex) && filledCard[fieldIndex]!.length > card[fieldIndex]!.length;
  return { card: filledCard, next: isNowFull ? next : undefined };
}
