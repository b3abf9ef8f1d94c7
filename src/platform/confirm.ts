import { alert } from './dialogs';

/** Shows a dialog with two buttons. Returns whether the user chose the second one. */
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
