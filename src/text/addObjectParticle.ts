/** With the particle that its last syllable asks for: "물 10g을", "비료 2개를". */
export function addObjectParticle(words: string): string {
  const last = words.charCodeAt(words.length - 1);
  const endsOpen = last >= 0xac00 && last <= 0xd7a3 && (last - 0xac00) % 28 === 0;
  return `${words}${endsOpen ? '를' : '을'}`;
}
