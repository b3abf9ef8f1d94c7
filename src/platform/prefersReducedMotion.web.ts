import type * as Android from './prefersReducedMotion';

const wish = window.matchMedia('(prefers-reduced-motion: reduce)');

export const prefersReducedMotion: typeof Android.prefersReducedMotion = () => wish.matches;
