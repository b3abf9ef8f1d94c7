import { type Toast, ToastStore } from '../ToastStore';

/** Shows a short notice over everything, once those before it are gone. What is being said already is not repeated. */
export function showToast(content: Toast['content'], durationMs: number) {
  const { toasts, setToasts } = ToastStore;
  if (toasts.some((toast) => toast.content === content)) return;
  setToasts([...toasts, { content, durationMs }]);
}
