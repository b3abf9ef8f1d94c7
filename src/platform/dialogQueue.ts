import { action, observable } from 'mobx';
import type { AlertButton } from 'react-native';

export type DialogButton = AlertButton;

export interface Dialog {
  title: string;
  message: string;
  buttons: DialogButton[];
}

/** Observable, so that popups wait until the last dialog is closed. */
export const dialogState = observable({ isOpen: false });
const setIsOpen = action((isOpen: boolean) => {
  dialogState.isOpen = isOpen;
});

let lastDialogClosed: Promise<void> = Promise.resolve();

/** Resolves once no dialog is open, so that modals don't cover a dialog. */
export async function afterDialogs(): Promise<void> {
  const dialogClosed = lastDialogClosed;
  await dialogClosed;
  if (dialogClosed !== lastDialogClosed) await afterDialogs();
}

/** Returns a function that shows dialogs one after another. */
export function createDialogQueue(
  show: (dialog: Dialog, onAnswer: (button: DialogButton) => void) => void,
) {
  const queue: Dialog[] = [];
  let isShowing = false;

  function showNext() {
    const dialog = isShowing ? undefined : queue.shift();
    if (!dialog) return;
    isShowing = true;
    setIsOpen(true);
    let markClosed = () => {};
    lastDialogClosed = new Promise((resolve) => {
      markClosed = resolve;
    });
    show(dialog, (button) => {
      isShowing = false;
      try {
        button.onPress?.();
      } finally {
        showNext();
        markClosed();
        setIsOpen(isShowing);
      }
    });
  }

  return (title: string, message = '', buttons: DialogButton[] = []) => {
    const shownButtons = buttons.length > 0 ? buttons : [{}];
    queue.push({
      title,
      message,
      buttons: shownButtons.map((button) => ({ ...button, text: button.text || '확인' })),
    });
    showNext();
  };
}
