/** Returns a function like `Math.random`. The same text always produces the same numbers. */
export function seededRandom(text: string) {
  let state = 2166136261;
  for (let index = 0; index < text.length; index++)
    state = Math.imul(state ^ text.charCodeAt(index), 16777619) >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

export const pickRandom = <T>(list: readonly T[], random: () => number) =>
  list[Math.floor(random() * list.length)] as T;

/** Returns a shuffled copy of the list. The same text always produces the same order. */
export function shuffled<T>(list: readonly T[], text: string) {
  const random = seededRandom(text);
  const copy = [...list];
  for (let index = copy.length - 1; index > 0; index--) {
    const swapIndex = Math.floor(random() * (index + 1));
    [copy[index], copy[swapIndex]] = [copy[swapIndex]!, copy[index]!];
  }
  return copy;
}
