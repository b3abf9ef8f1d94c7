import type * as Android from './dialogs';

export const alert: typeof Android.alert = (title, message, buttons) => {
  // The drawn dialog replaces this.
  window.alert([title, message].filter(Boolean).join('\n'));
  buttons?.at(-1)?.onPress?.();
};
