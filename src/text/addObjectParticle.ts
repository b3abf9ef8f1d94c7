/** Adds the Korean object particle that fits the last syllable: "물 10g을", "비료 2개를". */
export function addObjectParticle(text: string): string {
  const lastCharCode = text.charCodeAt(text.length - 1);
  const endsInVowel =
    lastCharCode >= 0xac00 && lastCharCode <= 0xd7a3 && (lastCharCode - 0xac00) % 28 === 0;
  return `${text}${endsInVowel ? '를' : '을'}`;
}
