import type * as Android from './prefersStillness';

const wish = window.matchMedia('(prefers-reduced-motion: reduce)');

export const prefersStillness: typeof Android.prefersStillness = () => wish.matches;
