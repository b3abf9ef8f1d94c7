import type * as Android from './BackGestureExclusion';

/** A browser's own gesture can't be refused. */
export const BackGestureExclusion: typeof Android.BackGestureExclusion = () => null;
