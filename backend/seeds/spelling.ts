const initials = 'ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ';
const vowels = 'ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ';
const finals = ' ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ';

/** "원피스" as the keys that were pressed for it: a slip of the finger is one of them, not a whole syllable. */
const letters = (word: string) =>
  [...word]
    .map((syllable) => {
      const code = syllable.charCodeAt(0) - 0xac00;
      if (code < 0 || code > 11171) return syllable;
      const final = finals[code % 28]!.trim();
      return initials[Math.floor(code / 588)]! + vowels[Math.floor((code % 588) / 28)] + final;
    })
    .join('');

/** How many letters have to be added, dropped or replaced. */
function distance(a: string, b: string) {
  let row = Array.from({ length: b.length + 1 }, (_, at) => at);
  for (const [at, letter] of [...a].entries()) {
    const next = [at + 1];
    for (let other = 0; other < b.length; other++)
      next.push(
        Math.min(
          next[other]! + 1,
          row[other + 1]! + 1,
          row[other]! + (letter === b[other] ? 0 : 1),
        ),
      );
    row = next;
  }
  return row[b.length]!;
}

/** The known word that was most likely meant, if one is near enough. */
export function correctSpelling(word: string, knownWords: Iterable<string>) {
  const typed = letters(word);
  if (typed.length < 4) return undefined;
  let best: string | undefined;
  let nearest = typed.length > 7 ? 2 : 1;
  for (const known of knownWords) {
    const meant = letters(known);
    if (Math.abs(meant.length - typed.length) > nearest) continue;
    const away = distance(typed, meant);
    if (away < nearest || (away === nearest && !best)) [best, nearest] = [known, away];
  }
  return best;
}
