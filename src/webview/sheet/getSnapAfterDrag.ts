export type SheetSnap = 'medium' | 'large';

interface Release {
  /** Distance of the drag in points, positive downwards. */
  dy: number;
  /** Speed in points per millisecond, positive downwards. */
  vy: number;
}

export function getSnapAfterDrag(from: SheetSnap, { dy, vy }: Release): SheetSnap | 'close' {
  if (vy > 2 && dy > 200) return 'close';
  if (vy < -1.5 && dy < -50) return 'large';
  if (from === 'large') return dy > 100 ? 'medium' : 'large';
  if (dy < -100) return 'large';
  return dy > 250 ? 'close' : 'medium';
}
