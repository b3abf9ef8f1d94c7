import { type Toast, ToastStore } from '../ToastStore';

/** Messages are shown one after another. A repeated message isn't queued twice. */
export function showToast(content: Toast['content'], durationMs: number) {
  const { toasts, setToasts } = ToastStore;
  const [shown, ...waiting] = toasts;
  if (shown?.content === content) setToasts([{ content, durationMs }, ...waiting]);
  else if (!waiting.some((toast) => toast.content === content))
    setToasts([...toasts, { content, durationMs }]);
}

export const hideToast = (content: Toast['content']) =>
  ToastStore.setToasts(ToastStore.toasts.filter((toast) => toast.content !== content));

/** For screens that have no place for an error. */
export const showFailureToast = () => showToast('잠시 문제가 발생했어요.', 4000);
