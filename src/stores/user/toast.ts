import { type Toast, ToastStore } from '../ToastStore';

/**
 * Shows a short notice over everything, once those before it are gone. What is being said already begins anew, and what
 * waits is said once.
 */
export function showToast(content: Toast['content'], durationMs: number) {
  const { toasts, setToasts } = ToastStore;
  const [shown, ...waiting] = toasts;
  if (shown?.content === content) setToasts([{ content, durationMs }, ...waiting]);
  else if (!waiting.some((toast) => toast.content === content))
    setToasts([...toasts, { content, durationMs }]);
}

/** What was said is over, or no longer true. */
export const hideToast = (content: Toast['content']) =>
  ToastStore.setToasts(ToastStore.toasts.filter((toast) => toast.content !== content));

/** For what could not be loaded, where no place is left to say so. */
export const showFailureToast = () => showToast('잠시 문제가 발생했어요.', 4000);
