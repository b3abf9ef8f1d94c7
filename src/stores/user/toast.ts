import { type Toast, ToastStore } from '../ToastStore';

/** Shows a short notice over everything, once those before it are gone. What is being said already is not repeated. */
export function showToast(content: Toast['content'], durationMs: number) {
  const { toasts, setToasts } = ToastStore;
  if (toasts.some((toast) => toast.content === content)) return;
  setToasts([...toasts, { content, durationMs }]);
}

/** For what could not be loaded, where no place is left to say so. */
export const toastFailure = () => showToast('잠시 문제가 발생했어요.', 4000);
