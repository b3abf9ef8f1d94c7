import { type Toast, ToastStore } from '../ToastStore';

/**
 * Shows a short message above everything. Several messages are shown one after another. If the same message is already
 * visible, its time starts again. If it is already queued, it isn't queued twice.
 */
export function showToast(content: Toast['content'], durationMs: number) {
  const { toasts, setToasts } = ToastStore;
  const [shown, ...waiting] = toasts;
  if (shown?.content === content) setToasts([{ content, durationMs }, ...waiting]);
  else if (!waiting.some((toast) => toast.content === content))
    setToasts([...toasts, { content, durationMs }]);
}

/** Removes a message that no longer applies. */
export const hideToast = (content: Toast['content']) =>
  ToastStore.setToasts(ToastStore.toasts.filter((toast) => toast.content !== content));

/** For data that could not be loaded, if the screen has no place to show the error. */
export const showFailureToast = () => showToast('잠시 문제가 발생했어요.', 4000);
