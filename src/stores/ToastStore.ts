import type { ReactElement } from 'react';
import { byReference, createStore } from './createStore';

export interface Toast {
  /** A text, or something drawn that has its own place on the screen. */
  content: string | ReactElement;
  durationMs: number;
}

export const ToastStore = createStore({
  /** The first one is shown, the others wait for it. */
  toasts: byReference<Toast[]>([]),
  /** Where toasts can be drawn, the highest layer last. */
  hosts: byReference<object[]>([]),
});
