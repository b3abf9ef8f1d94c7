/** The card number (four fields), month, year, password, and birth date or business number. */
export const cardFields = [
  { length: 4 },
  { length: 4 },
  { length: 4 },
  // If a card number has 15 digits, this field gets only three.
  { length: 4, nextStepLength: 3 },
  { length: 2 },
  { length: 2, nextStepLength: 1 },
  { length: 2, nextStepLength: 1 },
  { length: 10, nextStepLength: 6 },
];
const [month, year] = [4, 5];

export const emptyCard = cardFields.map(() => '');

export function countCompletedSteps(card: readonly string[]): number {
  const finishedSteps = cardFields.flatMap(({ nextStepLength }, fieldIndex) =>
    nextStepLength === undefined ? [] : [card[fieldIndex]!.length >= nextStepLength],
  );
  const open = finishedSteps.indexOf(false);
  return open < 0 ? finishedSteps.length : open;
}

/** Splits pasted or autofilled digits between the fields. `next` is the index of the field to focus, if any. */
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
