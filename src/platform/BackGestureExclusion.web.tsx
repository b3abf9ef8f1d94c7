import type * as Android from './BackGestureExclusion';

/** Renders nothing, because web pages can't turn off the browser's back gesture. */
export const BackGestureExclusion: typeof Android.BackGestureExclusion = () => null;
