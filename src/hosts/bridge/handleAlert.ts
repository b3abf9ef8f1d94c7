import { alert } from '../../platform/dialogs';

interface PageAlert {
  title?: string;
  message?: string;
  confirmText?: string;
  /** The alert has a second button if this and `confirmText` are set. */
  cancelText?: string;
}

/** Resolves to true if the user taps the confirm button, and to false for the other button. */
export const handleAlert = ({ title = '', message, confirmText, cancelText }: PageAlert) =>
  new Promise<boolean>((resolve) => {
    const confirm = { text: confirmText, onPress: () => resolve(true) };
    const cancel = { text: cancelText, onPress: () => resolve(false) };
    alert(title, message, confirmText && cancelText ? [cancel, confirm] : [confirm]);
  });
