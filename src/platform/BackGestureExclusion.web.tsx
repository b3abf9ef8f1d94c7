import type * as Android from './BackGestureExclusion';

/** Renders nothing in browsers. */
export const BackGestureExclusion: typeof Android.BackGestureExclusion = () => null;
