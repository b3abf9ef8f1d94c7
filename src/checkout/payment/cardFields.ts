/**
 * The fields of the card form: four groups of the card number, the month and year of expiry, the first two digits of
 * the password, and the owner's birth date or business number. When a field has `nextStepLength` digits, the next part
 * of the form appears.
 */
export const cardFields = [
  { length: 4 },
  { length: 4 },
  { length: 4 },
  // Some card numbers have 15 digits.
  { length: 4, nextStepLength: 3 },
  { length: 2 },
  { length: 2, nextStepLength: 1 },
  { length: 2, nextStepLength: 1 },
  { length: 10, nextStepLength: 6 },
];
const [month, year] = [4, 5];

export const emptyCard = cardFields.map(() => '');

/** Returns how many parts of the form are complete. */
export function countCompletedSteps(card: readonly string[]): number {
  const finishedSteps = cardFields.flatMap(({ nextStepLength }, fieldIndex) =>
    nextStepLength === undefined ? [] : [card[fieldIndex]!.length >= nextStepLength],
  );
  const open = finishedSteps.indexOf(false);
  return open < 0 ? finishedSteps.length : open;
}

/**
 * Returns the fields after the text of one field has changed. Pasted or autofilled digits are split between the fields
 * they belong to. If the changed field has just become full, `next` is the index of the next incomplete field, or -1 if
 * there is none.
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
