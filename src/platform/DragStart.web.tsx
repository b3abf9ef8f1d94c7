import type * as Android from './DragStart';

/** A browser's own gesture can't be refused. */
export const DragStart: typeof Android.DragStart = () => null;
