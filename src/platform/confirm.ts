import { alert } from './dialogs';

/** Asks by a dialog, and answers whether the user has pressed the second of its two buttons. */
export const confirm = (
  title: string,
  message: string,
  [cancelText, confirmText]: readonly [string, string],
) =>
  new Promise<boolean>((resolve) =>
    alert(title, message, [
      { text: cancelText, style: 'cancel', onPress: () => resolve(false) },
      { text: confirmText, onPress: () => resolve(true) },
    ]),
  );
