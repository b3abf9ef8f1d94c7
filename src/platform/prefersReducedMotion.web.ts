import type * as Android from './prefersReducedMotion';

const mediaQuery = window.matchMedia('(prefers-reduced-motion: reduce)');

export const prefersReducedMotion: typeof Android.prefersReducedMotion = () => mediaQuery.matches;
