/** Masks the last third of a name, rounded up: 김민준 becomes 김민*. */
export function withPrivacyText(name: string | null | undefined): string {
  const letters = [...(name ?? '')];
  const visibleCount = Math.floor((letters.length * 2) / 3);
  return letters.map((letter, index) => (index < visibleCount ? letter : '*')).join('');
}
