import { type Toast, ToastStore } from '../ToastStore';

/**
 * Queues the message, unless the same message is already queued. If the message is already visible, its time starts
 * again.
 */
export function showToast(content: Toast['content'], durationMs: number) {
  const { toasts, setToasts } = ToastStore;
  const [shown, ...waiting] = toasts;
  if (shown?.content === content) setToasts([{ content, durationMs }, ...waiting]);
  else if (!waiting.some((toast) => toast.content === content))
    setToasts([...toasts, { content, durationMs }]);
}

export const hideToast = (content: Toast['content']) =>
  ToastStore.setToasts(ToastStore.toasts.filter((toast) => toast.content !== content));

/** Shows a general error message, for screens that don't show the error themselves. */
export const showFailureToast = () => showToast('잠시 문제가 발생했어요.', 4000);
