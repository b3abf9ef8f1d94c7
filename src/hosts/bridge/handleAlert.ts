import { alert } from '../../platform/dialogs';

interface PageAlert {
  title?: string;
  message?: string;
  confirmText?: string;
  /** Without it there is one button. */
  cancelText?: string;
}

/** Waits for the press. Answers whether it was the confirming one. */
export const handleAlert = ({ title = '', message, confirmText, cancelText }: PageAlert) =>
  new Promise<boolean>((resolve) => {
    const confirm = { text: confirmText, onPress: () => resolve(true) };
    const cancel = { text: cancelText, onPress: () => resolve(false) };
    alert(title, message, confirmText && cancelText ? [cancel, confirm] : [confirm]);
  });
