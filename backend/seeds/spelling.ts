/**
 * Finds the known word closest to a typed one. Words are first split into Korean letters, then
 * compared by edit distance, so one wrong letter counts as one edit and not as a whole wrong
 * syllable.
 */
const initials = 'ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ';
const vowels = 'ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ';
const finals = ' ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ';

/** Splits syllables into letters, because a typo usually affects one letter. */
const toKeystrokes = (word: string) =>
  [...word]
    .map((syllable) => {
      // Unicode orders syllables as initial × 588 + vowel × 28 + final. For "한" the code is 10588,
      // which gives 18, 0 and 4: ㅎ, ㅏ, ㄴ.
      const code = syllable.charCodeAt(0) - 0xac00;
      if (code < 0 || code > 11171) return syllable;
      const final = finals[code % 28]!.trim();
      return initials[Math.floor(code / 588)]! + vowels[Math.floor((code % 588) / 28)] + final;
    })
    .join('');

/** Returns the Levenshtein distance. */
function countEdits(a: string, b: string) {
  let row = Array.from({ length: b.length + 1 }, (_, index) => index);
  for (const [index, letter] of [...a].entries()) {
    const next = [index + 1];
    for (let column = 0; column < b.length; column++)
      next.push(
        Math.min(
          next[column]! + 1,
          row[column + 1]! + 1,
          row[column]! + (letter === b[column] ? 0 : 1),
        ),
      );
    row = next;
  }
  return row[b.length]!;
}

/** Returns the most similar known word, if one is similar enough. */
export function correctSpelling(word: string, knownWords: Iterable<string>) {
  const typedKeys = toKeystrokes(word);
  if (typedKeys.length < 4) return undefined;
  let bestWord: string | undefined;
  // Four to seven letters allow one edit, longer words two.
  let minEdits = typedKeys.length > 7 ? 2 : 1;
  for (const known of knownWords) {
    const knownKeys = toKeystrokes(known);
    if (Math.abs(knownKeys.length - typedKeys.length) > minEdits) continue;
    const edits = countEdits(typedKeys, knownKeys);
    // A closer word lowers the limit for the rest. Among equally close words, the first one wins.
    if (edits < minEdits || (edits === minEdits && !bestWord))
      [bestWord, minEdits] = [known, edits];
  }
  return bestWord;
}
