import { alert } from './dialogs';

/** Returns whether the user chose the second button. */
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
