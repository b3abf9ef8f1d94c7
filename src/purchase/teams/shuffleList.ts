/** Every order is equally likely. The list itself stays as it is. */
export function shuffleList<Entry>(list: readonly Entry[]): Entry[] {
  const shuffled = [...list];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other]!, shuffled[last]!];
  }
  return shuffled;
}
