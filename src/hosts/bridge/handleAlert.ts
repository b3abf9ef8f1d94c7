import { alert } from '../../platform/dialogs';

interface PageAlert {
  title?: string;
  message?: string;
  confirmText?: string;
  /** Without `cancelText`, the alert has only one button. */
  cancelText?: string;
}

/** Resolves to true if the user confirms. */
export const handleAlert = ({ title = '', message, confirmText, cancelText }: PageAlert) =>
  new Promise<boolean>((resolve) => {
    const confirm = { text: confirmText, onPress: () => resolve(true) };
    const cancel = { text: cancelText, onPress: () => resolve(false) };
    alert(title, message, confirmText && cancelText ? [cancel, confirm] : [confirm]);
  });
