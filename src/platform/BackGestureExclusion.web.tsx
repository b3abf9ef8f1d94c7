import type * as Android from './BackGestureExclusion';

/** Web pages can't turn off the browser's back gesture. */
export const BackGestureExclusion: typeof Android.BackGestureExclusion = () => null;
