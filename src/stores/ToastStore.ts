import type { ReactElement } from 'react';
import { byReference, createStore } from './createStore';

export interface Toast {
  /** A text, or an element with its own position on the screen. */
  content: string | ReactElement;
  durationMs: number;
}

export const ToastStore = createStore({
  /** The first toast is shown, the others are queued. */
  toasts: byReference<Toast[]>([]),
  /** Components that can show toasts, the topmost last. */
  hosts: byReference<object[]>([]),
});
